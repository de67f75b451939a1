/*
 * Gives a label the font and material of the current language. Start, enabling and the bundle
 * event lead through OnReady to OnLanguageChanged, which drops the call unless the fonts are
 * loaded, the component is enabled and a label exists. Swap does the work and keeps its state in
 * the caller's variable, so it serves other components too.
 */
#include "app/text/CFontMaterialSwapper.h"
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Log.h"
#include "platform/render/Material.h"
#include "platform/ui/Font.h"
#include "platform/ui/Text.h"

DESCRIBE(CFontMaterialSwapper, CExtendedBehaviour)
END

void CFontMaterialSwapper::Swap(Text& label, ELanguage& fontLanguage, std::string_view errorText,
                                const Object& context) {
    // The new language is stored before the checks, so a call that returns early isn't repeated
    // until the language changes again.
    ELanguage wanted = CSettings::Global().Language(), had = std::exchange(fontLanguage, wanted);
    const CFontAssetMappings* fonts = CFontAssetMappings::Instance();
    // A label that has never been swapped keeps its authored font if the language needs no bundle.
    if (had == wanted || !fonts || fonts->IsGameFont(label.GetFont()) ||
        (had == ELanguage::None && CLanguageBundleLoader::GetNeededLanguageBundle(wanted) == 0))
        return;
    label.SetFont(fonts->GetFontAssetForLanguage(wanted));
    if (auto material = fonts->GetFontMaterialForLanguage(wanted, label.GetMaterial(), had))
        label.SetMaterial(*material);
    else
        Log::Error(errorText, &context);
}

Text* CFontMaterialSwapper::richText() {
    if (!label)
        label = Get<Text>();
    return label.Get();
}

void CFontMaterialSwapper::OnStart() {
    if (BundlesReady)
        OnReady();
    else
        OnBundlesReady += Bind<&CFontMaterialSwapper::OnReady>(this);
}

void CFontMaterialSwapper::OnEnable() {
    // Without a translation there is nothing to subscribe to, and asking for the instance is
    // avoided.
    if (CTranslation::IsNull())
        return;
    CTranslation::Instance()->OnLanguageChanged += Bind<&CFontMaterialSwapper::OnLanguageChanged>(this);
    OnReady();
}

void CFontMaterialSwapper::OnDisable() {
    if (!CTranslation::IsNull())
        CTranslation::Instance()->OnLanguageChanged -= Bind<&CFontMaterialSwapper::OnLanguageChanged>(this);
}

void CFontMaterialSwapper::OnReady() {
    if (CTranslation* translation = CTranslation::Instance())
        OnLanguageChanged(*translation);
}

void CFontMaterialSwapper::OnLanguageChanged(CTranslation&) {
    if (BundlesReady && IsEnabled() && richText())
        Swap(*richText(), currentLanguage, "Text ma blbo nastaveny font", *this);
}

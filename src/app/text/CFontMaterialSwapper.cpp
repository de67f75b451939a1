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

void CFontMaterialSwapper::Swap(Text& label, ELanguage& carried, std::string_view complaint, const Object& context) {
    ELanguage wanted = CSettings::Global().Language(), had = std::exchange(carried, wanted);
    const CFontAssetMappings* letters = CFontAssetMappings::Instance();
    if (had == wanted || !letters || letters->IsOurs(label.GetFont()) ||
        (had == ELanguage::None && CLanguageBundleLoader::GetNeededLanguageBundle(wanted) == 0))
        return;
    label.SetFont(letters->GetFontAssetForLanguage(wanted));
    if (auto material = letters->GetFontMaterialForLanguage(wanted, label.GetMaterial(), had))
        label.SetMaterial(*material);
    else
        Log::Error(complaint, &context);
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

/*
 * Delays translation of a label until the language fonts are loaded, then sets text first and font
 * second. A call that comes too early is dropped, and OnReady repeats it after the bundle event.
 */
#include "app/text/CTextTranslationVand.h"
#include "app/text/CFontMaterialSwapper.h"
#include "platform/ui/Text.h"

DESCRIBE(CTextTranslationVand, CTextTranslation)
END

void CTextTranslationVand::OnStart() {
    if (!CFontMaterialSwapper::BundlesReady)
        CFontMaterialSwapper::OnBundlesReady += Bind<&CTextTranslationVand::OnReady>(this);
    CTextTranslation::OnStart();
}

void CTextTranslationVand::OnReady() {
    if (CTranslation* texts = CTranslation::Instance())
        OnLanguageChanged(*texts);
}

void CTextTranslationVand::OnLanguageChanged(CTranslation& texts) {
    // This also stops the call from the base class, so the text waits too.
    if (!CFontMaterialSwapper::BundlesReady || !IsEnabled())
        return;
    CTextTranslation::OnLanguageChanged(texts);
    if (Text* label = richText())
        CFontMaterialSwapper::Swap(*label, currentLanguage, "Text má blbo nastavený font", *this);
}

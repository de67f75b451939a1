/*
 * Shows the text of one authored key and sets it again after each language change. It subscribes
 * on creation, not on enabling, so a disabled label is updated too.
 */
#include "app/text/CTranslateRichText.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Text.h"

DESCRIBE(CTranslateRichText, CExtendedBehaviour)
    FIELDS(key)
END

void CTranslateRichText::OnCreate() {
    label = Get<Text>();
    CTranslation* translation = CTranslation::Instance();
    OnLanguageChanged(*translation);
    translation->OnLanguageChanged += Bind<&CTranslateRichText::OnLanguageChanged>(this);
}

void CTranslateRichText::OnLanguageChanged(CTranslation& translation) { label->SetText(translation.GetText(key)); }

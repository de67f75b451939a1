/*
 * Puts the translated text into the label on the same object, in capitals if authored so. The
 * label is looked up at first use and then remembered; an empty text leaves it unchanged.
 */
#include "engine/texts/CTextTranslation.h"
#include "engine/texts/ToLocalUpper.h"
#include "platform/ui/Text.h"

DESCRIBE(CTextTranslation, CRichTextTranslationBase)
END

Text* CTextTranslation::richText() {
    if (!label)
        label = Get<Text>();
    return label.Get();
}

void CTextTranslation::SetText(std::string_view text) {
    Text* shown = richText();
    if (!text.empty() && shown)
        shown->SetText(capitalize ? ToLocalUpper(text) : std::string(text));
}

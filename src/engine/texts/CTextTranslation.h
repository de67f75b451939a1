#pragma once
#include "engine/texts/CRichTextTranslationBase.h"

class Text;

// Shows the text of its key in the label on the same object.
class CTextTranslation : public CRichTextTranslationBase {
    DESCRIBED(CTextTranslation)

public:
    virtual Text* richText();
    void SetText(std::string_view text) override;

private:
    Ref<Text> label;
};

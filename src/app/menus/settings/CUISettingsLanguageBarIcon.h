/*
 * An entry that remembers its language and hands out its button, so that the owner of the list can
 * attach a click handler.
 */
#pragma once
#include "data/ids/ELanguage.h"
#include "engine/CExtendedBehaviour.h"

class Button;
class Text;

// A language in the list of languages.
class CUISettingsLanguageBarIcon final : public CExtendedBehaviour {
    DESCRIBED(CUISettingsLanguageBarIcon)

public:
    void Init(ELanguage newLanguage);
    void ShowChosen(bool isChosen);
    // `btn` must be assigned.
    Button& Btn() const { return *btn; }

    ELanguage Language = ELanguage::None;

private:
    // authored
    Ref<Text> text;
    Ref<Button> btn;
    Ref<SceneObject> chosen;
};

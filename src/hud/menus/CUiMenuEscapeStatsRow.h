#pragma once
#include "engine/CExtendedBehaviour.h"

class CTranslation;
class Image;
class Sprite;
class Text;

// A stat of the hero in the pause menu: icon, name, value.
class CUiMenuEscapeStatsRow final : public CExtendedBehaviour {
    DESCRIBED(CUiMenuEscapeStatsRow)

public:
    void Init(Sprite* sprite, std::string_view newLangKey, std::string_view newAdditionalText);
    void RefreshLang(CTranslation& texts);
    void SetValue(std::string_view value);

private:
    // authored
    Ref<Image> icon;
    Ref<Text> label;
    Ref<Text> text;

    std::string langKey;
    std::string additionalText; // appended to the name
};

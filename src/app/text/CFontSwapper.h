#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"

class CTranslation;
class Font;
class Text;

// Gives a label the font that lies under the language's code.
class CFontSwapper final : public CExtendedBehaviour {
    DESCRIBED(CFontSwapper)

public:
    static constexpr std::string_view FONT_PATH = "Fonts";

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnLanguageChanged(CTranslation& translation);
    static Font* GetFontFor(const std::string& language);

    static inline OrderedMap<std::string, Ref<Font>> fontsDb; // missing ones too, so that each is told once
    Ref<Text> textComponent;
};

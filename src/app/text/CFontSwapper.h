#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/OrderedMap.h"

class CTranslation;
class Font;
class Text;

// Loads a font whose name contains the language code. The game doesn't use it: its fonts get fallbacks, see
// CFontAssetMappings::AddFallbackFonts.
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

    static inline OrderedMap<std::string, Ref<Font>> fontsDb; // including missing ones, so that each is logged once
    Ref<Text> textComponent;
};

#pragma once
#include "data/ids/ELanguage.h"
#include "engine/texts/CTextTranslation.h"

// A translated label that also changes font and material with the language. Empty until the fonts are loaded. The game
// doesn't use it: its fonts get fallbacks, see CFontAssetMappings::AddFallbackFonts.
class CTextTranslationVand final : public CTextTranslation {
    DESCRIBED(CTextTranslationVand)

public:
    void OnLanguageChanged(CTranslation& translation) override;

protected:
    void OnStart() override;

private:
    void OnReady();

    ELanguage currentLanguage = ELanguage::None;
};

#pragma once
#include "data/ids/ELanguage.h"
#include "engine/texts/CTextTranslation.h"

// A label with a key that also takes the font and material of the language. Silent until the letters are here.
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

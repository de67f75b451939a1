#pragma once
#include "engine/CExtendedBehaviour.h"

class CTranslation;
class Text;

// A translated label like CTextTranslation, but with a fixed key.
class CTranslateRichText final : public CExtendedBehaviour {
    DESCRIBED(CTranslateRichText)

public:
    const std::string& Key() const { return key; }

protected:
    void OnCreate() override;

private:
    void OnLanguageChanged(CTranslation& translation);

    std::string key; // authored
    Ref<Text> label;
};

#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/texts/CTranslation.h"

class BuildContext;

// A label with a text key. It updates its text when the language changes.
class CRichTextTranslationBase : public CExtendedBehaviour {
    DESCRIBED(CRichTextTranslationBase)

public:
    const std::string& Key() const { return key; }
    void SetKey(std::string_view newKey) { key = newKey; }
    virtual void OnLanguageChanged(CTranslation& translation);
    virtual void SetText(std::string_view text) = 0;
    void OnBuild(BuildContext& context);

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;

    // authored
    std::string key;
    bool capitalize = false;

    Ref<CTranslation> translation;
    CTranslation::ShowModifier showModifier;
};

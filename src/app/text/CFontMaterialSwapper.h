#pragma once
#include "data/ids/ELanguage.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class CTranslation;
class Text;

// Gives a label, whose text comes from code, the font and material of the language.
class CFontMaterialSwapper final : public CExtendedBehaviour {
    DESCRIBED(CFontMaterialSwapper)

public:
    // Whether the letters of the chosen language are here, and who waits for them.
    static inline bool BundlesReady = false;
    static inline CEvent<> OnBundlesReady;

    void OnLanguageChanged(CTranslation& translation);
    // For all labels that follow the language. `carried` is the language whose font the label has, None at first.
    static void Swap(Text& label, ELanguage& carried, std::string_view complaint, const Object& context);

protected:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Text* richText();
    void OnReady();

    ELanguage currentLanguage = ELanguage::None;
    Ref<Text> label;
};

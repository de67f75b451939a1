#pragma once
#include "data/ids/ELanguage.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class CTranslation;
class Text;

// Sets font and material of a label according to the language, for labels whose text is set by code. The game doesn't
// use it: its fonts get fallbacks, see CFontAssetMappings::AddFallbackFonts.
class CFontMaterialSwapper final : public CExtendedBehaviour {
    DESCRIBED(CFontMaterialSwapper)

public:
    // Whether the fonts of the current language are loaded.
    static inline bool BundlesReady = false;
    static inline CEvent<> OnBundlesReady;

    void OnLanguageChanged(CTranslation& translation);
    // `fontLanguage` is the language whose font the label currently has, None at first.
    static void Swap(Text& label, ELanguage& fontLanguage, std::string_view errorText, const Object& context);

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

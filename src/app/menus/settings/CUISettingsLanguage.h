#pragma once
#include "app/menus/settings/CUISettingsElementBase.h"
#include "data/ids/ELanguage.h"

class Button;
class CLanguageBundleLoader;
class Text;

// Names the language, and leads to the list of all.
class CUISettingsLanguage final : public CUISettingsElementBase {
    DESCRIBED(CUISettingsLanguage)

public:
    void Init() override;
    void Refresh() override;
    // As soon as its letters are here, unless another one was chosen meanwhile.
    void SetValue(ELanguage newLanguage, std::function<void()> onFinalize);
    static const std::string& NameOf(ELanguage language); // as its speakers call it

private:
    void button_Open();
    void OnFailed(ELanguage language);

    // authored
    Ref<Text> text;
    Ref<Button> button;
    Ref<CLanguageBundleLoader> loader;

    ELanguage wanted = ELanguage::None;
};

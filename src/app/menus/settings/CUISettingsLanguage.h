#pragma once
#include "app/menus/settings/CUISettingsElementBase.h"
#include "data/ids/ELanguage.h"

class Button;
class CLanguageBundleLoader;
class Text;

// Shows the current language and opens the list of languages.
class CUISettingsLanguage final : public CUISettingsElementBase {
    DESCRIBED(CUISettingsLanguage)

public:
    void Init() override;
    void Refresh() override;
    // Applied when its font is loaded, unless another language was chosen meanwhile.
    void SetValue(ELanguage newLanguage, std::function<void()> onFinalize);
    static const std::string& NameOf(ELanguage language); // in the language itself

private:
    void button_Open();
    void OnFailed(ELanguage language);

    // authored
    Ref<Text> text;
    Ref<Button> button;
    Ref<CLanguageBundleLoader> loader;

    ELanguage wanted = ELanguage::None;
};

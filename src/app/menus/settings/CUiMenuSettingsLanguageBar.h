#pragma once
#include "app/menus/CUiMenuPersistent.h"
#include "data/ids/ELanguage.h"

class Button;
class CUISettingsLanguageBarIcon;

// The list of all languages, each with its own name.
class CUiMenuSettingsLanguageBar final : public CUiMenuPersistent {
    DESCRIBED(CUiMenuSettingsLanguageBar)

public:
    struct CLanguageFlag {
        DESCRIBED(CLanguageFlag)
        ELanguage lang = ELanguage::None;
    };
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void button_SelectLang(CUISettingsLanguageBarIcon& icon);
    void button_Close();

    void OnBuild(BuildContext& context);

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;

private:
    void BuildIcons();

    // authored
    Ref<CUISettingsLanguageBarIcon> iconTemplate;
    std::vector<CLanguageFlag> languages; // in the order of the list
    Ref<Button> closeButton;

    std::vector<Ref<CUISettingsLanguageBarIcon>> icons;
    bool canProcessInput = false; // false while it opens or closes
};

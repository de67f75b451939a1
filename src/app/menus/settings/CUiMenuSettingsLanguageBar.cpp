#include "app/menus/settings/CUiMenuSettingsLanguageBar.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/settings/CUISettingsLanguageBarIcon.h"
#include "app/menus/settings/CUiMenuSettings.h"
#include "app/settings/CSettings.h"
#include "app/widgets/CButtonDebugger.h"
#include "platform/interface/Button.h"
#include "platform/scene/Transform.h"

DESCRIBE(CUiMenuSettingsLanguageBar::CLanguageFlag)
    FIELDS(lang)
END
DESCRIBE(CUiMenuSettingsLanguageBar, CUiMenuPersistent)
    FIELDS(iconTemplate, languages, closeButton)
END

CMenuBase& CUiMenuSettingsLanguageBar::Init(CMenuManagerBase& pManager, bool pIsResourceMenu) {
    BuildIcons();
    CButtonDebugger::OnClickAddListener(closeButton.Get(), Bind<&CUiMenuSettingsLanguageBar::button_Close>(this));
    return CUiMenuPersistent::Init(pManager, pIsResourceMenu);
}

void CUiMenuSettingsLanguageBar::BuildIcons() {
    for (const CLanguageFlag& flag : languages) {
        CUISettingsLanguageBarIcon* icon = Instantiate(iconTemplate.Get(), iconTemplate->GetTransform().Parent());
        icon->Init(flag.lang);
        CButtonDebugger::OnClickAddListener(&icon->Btn(), Bind(icon, [this, icon] { button_SelectLang(*icon); }));
        icons.push_back(icon);
    }
    iconTemplate->GetObject().SetActive(false);
}

void CUiMenuSettingsLanguageBar::OnDestroy() {
    if (closeButton)
        CButtonDebugger::OnClickRemoveListener(closeButton.Get(),
                                               Bind<&CUiMenuSettingsLanguageBar::button_Close>(this));
    CUiMenuPersistent::OnDestroy();
}

void CUiMenuSettingsLanguageBar::MenuOpenStart() {
    CUiMenuPersistent::MenuOpenStart();
    canProcessInput = false;
    for (const auto& icon : icons)
        icon->ShowChosen(icon->Language == CSettings::Global().Language());
}

void CUiMenuSettingsLanguageBar::MenuOpenEnd() {
    CUiMenuPersistent::MenuOpenEnd();
    canProcessInput = true;
}

void CUiMenuSettingsLanguageBar::MenuCloseStart() {
    CUiMenuPersistent::MenuCloseStart();
    canProcessInput = false;
}

void CUiMenuSettingsLanguageBar::button_Close() {
    if (canProcessInput)
        QueuCloseThisMenu();
}

void CUiMenuSettingsLanguageBar::button_SelectLang(CUISettingsLanguageBarIcon& icon) {
    if (!canProcessInput)
        return;
    static_cast<CUiMenuSettings*>(Manager()->GetMenu(EMenuPersistent::Settings))->SetLanguage(icon.Language);
    QueuCloseThisMenu();
}

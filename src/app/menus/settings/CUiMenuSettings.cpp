/*
 * Runs the settings menu: Init collects the settings elements once, each opening refreshes them
 * from the stored values, and the start of closing applies the changes. A new language arrives
 * through a callback, possibly after the menu has closed. Changes that affect the layout are
 * followed by Repaint, either at once or through a frame counter that OnUpdate works off.
 */
#include "app/menus/settings/CUiMenuSettings.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/settings/CUISettingsLanguage.h"
#include "app/menus/settings/CUISettingsPlayerId.h"
#include "app/menus/settings/CUISettingsServiceButton.h"
#include "app/menus/settings/CUiSettingsRateUs.h"
#include "app/settings/CSettings.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/records/CConfigScene.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Button.h"
#include "platform/ui/Layout.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiMenuSettings, CUiMenuPersistent)
    FIELDS(langElement, serviceButton, changeNickNameBlock, nickanmeText, rootLayout, closeButton, nameChangeButton)
    ATTRIBUTES(NEEDED(langElement, serviceButton, changeNickNameBlock, nickanmeText, rootLayout, nameChangeButton))
END

CMenuBase& CUiMenuSettings::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    playerId = InChildren<CUISettingsPlayerId>(true);
    RateUsElement = InChildren<CUiSettingsRateUs>(true);
    for (auto* element : AllInChildren<CUISettingsElementBase>(true)) {
        settingsElements.push_back(element);
        // Elements may add their listeners here, so this belongs in Init and not in each opening.
        element->Init();
    }
    // Unlike OnQualityApply, this stays registered while the menu is closed, so a new name is
    // shown then too.
    CBaseGame::Instance()->LocalUserInfo().OnNameChanged += Bind<&CUiMenuSettings::OnNameChanged>(this);
    CButtonDebugger::OnClickAddListener(closeButton.Get(), Bind<&CUiMenuSettings::button_Close>(this));
    CButtonDebugger::OnClickAddListener(nameChangeButton.Get(), Bind<&CUiMenuSettings::button_OpenNameChange>(this));
    return CUiMenuPersistent::Init(manager, isResourceMenu);
}

void CUiMenuSettings::MenuOpenStart() {
    CUiMenuPersistent::MenuOpenStart();
    serviceButton->Init();
    RefreshNickName();
    RefreshElements();
    const CConfigScene* scene = CBaseGame::Instance()->SceneManager().ActiveScene();
    // Without an active scene, the block is hidden as well.
    changeNickNameBlock->SetActive(scene && !scene->isIngameScene);
    nameChangeButton->GetObject().SetActive(Manager()->HasMenu(EMenuPersistent::ChangeName));
    Repaint();
    CSettings::Global().OnQualityApply += Bind<&CUiMenuSettings::OnQualityApply>(this);
}

void CUiMenuSettings::MenuOpenEnd() {
    CUiMenuPersistent::MenuOpenEnd();
    Repaint();
}

void CUiMenuSettings::MenuCloseStart() {
    CUiMenuPersistent::MenuCloseStart();
    CBaseGame::Instance()->Settings().ApplyChanges();
}

void CUiMenuSettings::MenuCloseEnd() {
    CUiMenuPersistent::MenuCloseEnd();
    // Removed only now, because MenuCloseStart applies the changes earlier and an event raised by
    // that must still arrive.
    CSettings::Global().OnQualityApply -= Bind<&CUiMenuSettings::OnQualityApply>(this);
}

void CUiMenuSettings::OnUpdate() {
    // While the menu is inactive the counter keeps its value, and the repaints follow once it is
    // active again.
    if (!IsActive() || repaintOnNextFrame == 0)
        return;
    repaintOnNextFrame--;
    Repaint();
}

void CUiMenuSettings::Repaint() { Layout::MarkDirty(*rootLayout); }

void CUiMenuSettings::RefreshNickName() { nickanmeText->SetText(CBaseGame::Instance()->LocalUserInfo().playerName); }

void CUiMenuSettings::RefreshElements() {
    for (const auto& element : settingsElements)
        element->Refresh();
}

void CUiMenuSettings::SetLanguage(ELanguage language) {
    langElement->SetValue(language, [this] {
        RefreshElements();
        // The player id is not one of the settings elements, so RefreshElements does not reach it.
        playerId->SetText();
        // Marks the layout in the next two updates, as the new texts can have other sizes.
        repaintOnNextFrame = 2;
        // MenuCloseStart has already run in this case, so the changes must be applied here.
        if (!IsActive()) // the result arrived after the menu was closed
            CBaseGame::Instance()->Settings().ApplyChanges();
    });
}

void CUiMenuSettings::button_OpenNameChange() { Manager()->OpenMenu(EMenuPersistent::ChangeName); }

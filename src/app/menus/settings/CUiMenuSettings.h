/*
 * A persistent menu that owns no setting itself: it finds its elements among its children,
 * refreshes them together and repaints the layout after changes. Quality and language changes
 * share one counter for delayed repaints.
 */
#pragma once
#include "app/menus/CUiMenuPersistent.h"
#include "data/ids/ELanguage.h"

class Button;
class CSettingsDataGlobal;
class CUISettingsElementBase;
class CUISettingsLanguage;
class CUISettingsPlayerId;
class CUISettingsServiceButton;
class CUiSettingsRateUs;
class RectTransform;
class Text;

// The settings menu, available in the main menu and in a run. Some settings are applied only when it closes.
class CUiMenuSettings final : public CUiMenuPersistent {
    DESCRIBED(CUiMenuSettings)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void SetLanguage(ELanguage language);
    void button_Close() { QueuCloseThisMenu(); }
    void button_OpenNameChange();
    // Only sets the counter; the repaints happen in OnUpdate.
    void OnQualityApply(CSettingsDataGlobal*) { repaintOnNextFrame = 2; }
    void OnNameChanged() { RefreshNickName(); }
    void RefreshNickName();
    void Repaint();

    // Found among the children by Init, not authored.
    Ref<CUiSettingsRateUs> RateUsElement;

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnUpdate() override;

private:
    void RefreshElements();

    // authored
    Ref<CUISettingsLanguage> langElement;
    Ref<CUISettingsServiceButton> serviceButton;
    Ref<SceneObject> changeNickNameBlock; // hidden in a run
    Ref<Text> nickanmeText;
    Ref<RectTransform> rootLayout;
    Ref<Button> closeButton;
    Ref<Button> nameChangeButton;

    // Filled once by Init with the elements among the children, which may include langElement.
    std::vector<Ref<CUISettingsElementBase>> settingsElements;
    Ref<CUISettingsPlayerId> playerId;
    // Counts down to 0 in OnUpdate, one per frame while the menu is active; 0 means that no
    // repaint is due.
    int repaintOnNextFrame = 0; // number of frames
};

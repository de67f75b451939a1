#pragma once
#include "data/ids/EAbilityDropSource.h"
#include "hud/menus/CUiMenuLevelUp.h"
#include "hud/menus/EMenuIngame.h"
#include "ui/menus/CMenuManagerBase.h"

class CMenuEndTransition;
class CPlayerInfo;

// Opens and closes the menus of a run: on Escape, when the app loses focus, and at each new level.
class CMenuManagerIngame final : public CMenuManagerBase {
    DESCRIBED(CMenuManagerIngame)

public:
    using CMenuManagerBase::Init;
    void Init(CPlayerInfo& playerInfo); // also offers the abilities that are still to be chosen
    void ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource source, int level, EAbilityDropSource dropSource,
                         int rowsCount);
    void PlayMenuEndTransition(std::function<void()> onComplete, bool isHero);
    void ResetMenuEndTransition();
    void OpenEscapeMenu();
    // True if this menu can't open now. Callers that still want it try again later.
    bool MustWait(EMenuIngame menu) const;

    // From a full experience bar until its menu is requested.
    bool LevelUpProcessing() const { return levelUpsInProcess > 0; }

protected:
    void OnUpdate() override;
    void OnFocus(bool hasFocus) override;

private:
    void HudOnOnNewLevelAnimCompleteEvent(int level);
    Routine DoLevelUp(int level);
    Routine ShowLevelUpMenuDelayed(int rowsCount);
    Routine WaitForTurn();
    unsigned BlockReasons() const;
    bool IsAnyClosing() const;
    bool IsClosing(EMenuIngame id);
    void TryPause();
    void OnEscape();

    Ref<CMenuEndTransition> menuEndTransition; // authored

    int levelUpsInProcess = 0;
    bool isPausePending = false; // the app has lost focus
};

#pragma once
#include "engine/CBlockers.h"
#include "hud/menus/EMenuIngame.h"
#include "ui/menus/CMenuBase.h"

// Base of the menus of a run. The run is paused while one is open.
class CMenuIngameBase : public CMenuBase {
    DESCRIBED(CMenuIngameBase)

public:
    int GetMenuId() const override { return static_cast<int>(menuId); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuIngame>(); }

protected:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void SetPressable(bool state) override;
    // false for menus that open over another one, which already pauses the run
    virtual bool PausesRun() const { return true; }
    virtual bool PlaysCloseSound() const { return true; }
    void Unpause() { time.Release(); }

    std::function<void()> onDismish; // called once, when it starts to close

private:
    Routine DoEnableButtons();

    CBlockers::Hold time;
    EMenuIngame menuId = EMenuIngame::None; // authored
};

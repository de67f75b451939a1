#pragma once
#include "engine/CBlockers.h"
#include "hud/menus/EMenuIngame.h"
#include "ui/menus/CMenuBase.h"

// Base of all menus of a run.
class CMenuIngameBase : public CMenuBase {
    DESCRIBED(CMenuIngameBase)

public:
    int GetMenuId() const override { return static_cast<int>(menuId); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuIngame>(); }

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    // Game time stands, and the hero stays in the room, until the menu lets go of them.
    void StopTime(bool state);
    void KeepDoor(bool state);

private:
    void SetPressable(bool state);
    Routine DoWake();

    CBlockers::Hold time, door;
    EMenuIngame menuId = EMenuIngame::None; // authored
};

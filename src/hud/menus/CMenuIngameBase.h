#pragma once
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
    // Game time stands while anybody holds it, and the door stays shut while anybody keeps it.
    void StopTime(bool state);
    void KeepDoor(bool state);

private:
    void SetPressable(bool state);

    EMenuIngame menuId = EMenuIngame::None; // authored
};

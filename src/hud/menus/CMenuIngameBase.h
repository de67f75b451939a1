#pragma once
#include "engine/CBlockers.h"
#include "hud/menus/EMenuIngame.h"
#include "ui/menus/CMenuBase.h"

// Base of all menus of a run, which stands as long as one of them is there.
class CMenuIngameBase : public CMenuBase {
    DESCRIBED(CMenuIngameBase)

public:
    int GetMenuId() const override { return static_cast<int>(menuId); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuIngame>(); }

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    virtual bool PausesRun() const { return true; } // false: the one below it does
    void Unpause() { time.Release(); }

    std::function<void()> onDismish; // told once, as soon as it closes

private:
    void SetPressable(bool state);
    Routine DoWake();

    CBlockers::Hold time;
    EMenuIngame menuId = EMenuIngame::None; // authored
};

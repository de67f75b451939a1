#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/menus/IMenuPart.h"

// Disables its button while the menu opens or closes. Not for popups, since they don't report that they are open.
class CMenuAutoDisableButton final : public CExtendedBehaviour, public IMenuPart {
    DESCRIBED(CMenuAutoDisableButton)

public:
    void InitMenuPart() override {}
    void OnMenuOpenStart() override { SetPressable(false); }
    void OnMenuOpenEnd() override { SetPressable(true); }
    void OnMenuCloseStart() override { SetPressable(false); }
    void OnMenuCloseEnd() override { SetPressable(true); }

private:
    void SetPressable(bool on);
};

#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/menus/IMenuPart.h"

// By which our support finds the player.
class CUISettingsPlayerId final : public CExtendedBehaviour, public IMenuPart {
    DESCRIBED(CUISettingsPlayerId)

public:
    void SetText();
    void InitMenuPart() override {}
    void OnMenuOpenStart() override { SetText(); }
    void OnMenuOpenEnd() override {}
    void OnMenuCloseStart() override {}
    void OnMenuCloseEnd() override {}
};

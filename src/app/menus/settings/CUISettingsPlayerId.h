#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/menus/IMenuPart.h"

// The id that our support needs to find the player.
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

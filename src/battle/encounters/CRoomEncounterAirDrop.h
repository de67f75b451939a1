/*
 * Plugs a crate into the encounter flow by naming its id and its menu; detecting the hero, opening
 * the menu and completion come from the base class.
 */
#pragma once
#include "battle/encounters/CRoomEncounterBase.h"

// A crate dropped by parachute.
class CRoomEncounterAirDrop final : public CRoomEncounterBase {
    DESCRIBED(CRoomEncounterAirDrop)

public:
    static constexpr float AIRDROP_SPAWN_CHANCE = 0.5f;
    static constexpr int AIRDROP_ELEMENTS_COUNT = 16;

    ERoomEncounterId EncounterId() const override { return ERoomEncounterId::AirDrop; }

protected:
    EMenuIngame MenuId() const override;
    void InitMenu(CMenuBase& menu) override;
};

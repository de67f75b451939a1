/*
 * Ties one encounter id to one menu by overriding the hooks of the base class, and adds no state
 * of its own.
 */
#pragma once
#include "battle/encounters/CRoomEncounterBase.h"

// The belongings of a dead prepper.
class CRoomEncounterDeadPrepper final : public CRoomEncounterBase {
    DESCRIBED(CRoomEncounterDeadPrepper)

public:
    ERoomEncounterId EncounterId() const override { return ERoomEncounterId::DeadPrepper; }

protected:
    EMenuIngame MenuId() const override;
    void InitMenu(CMenuBase& menu) override;
};

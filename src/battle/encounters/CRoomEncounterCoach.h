#pragma once
#include "battle/encounters/CRoomEncounterBase.h"

// A coach who sells abilities for gold.
class CRoomEncounterCoach final : public CRoomEncounterBase {
    DESCRIBED(CRoomEncounterCoach)

public:
    ERoomEncounterId EncounterId() const override { return ERoomEncounterId::Coach; }

protected:
    EMenuIngame MenuId() const override;
    void InitMenu(CMenuBase& menu) override;
};

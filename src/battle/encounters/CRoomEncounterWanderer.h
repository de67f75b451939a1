/*
 * Stores the offer between the roll and the opening of the menu, so that the menu shows what
 * RollOffer has found instead of drawing again.
 */
#pragma once
#include "battle/encounters/CRoomEncounterBase.h"
#include "run/CAbilityGenerator.h"

// The wanderer gives one blessing.
class CRoomEncounterWanderer final : public CRoomEncounterBase {
    DESCRIBED(CRoomEncounterWanderer)

public:
    ERoomEncounterId EncounterId() const override { return ERoomEncounterId::Wanderer; }

protected:
    EMenuIngame MenuId() const override;
    bool RollOffer() override;
    void InitMenu(CMenuBase& menu) override;

private:
    CAbilityGenerator::SGeneratedAbilityWrapper offer;
};

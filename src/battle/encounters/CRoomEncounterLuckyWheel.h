/*
 * Keeps the wheel's rewards from SetRewards until the menu opens. SetRewards replaces the whole
 * list and has to run before InitMenu, or the wheel receives an empty one.
 */
#pragma once
#include "battle/encounters/CRoomEncounterBase.h"
#include "hud/menus/SLuckyWheelReward.h"

// A lucky wheel that appears when a boss has died.
class CRoomEncounterLuckyWheel final : public CRoomEncounterBase {
    DESCRIBED(CRoomEncounterLuckyWheel)

public:
    ERoomEncounterId EncounterId() const override { return ERoomEncounterId::LuckyWheel; }
    void SetRewards(std::vector<SLuckyWheelReward> newRewards) { rewards = std::move(newRewards); }

protected:
    EMenuIngame MenuId() const override;
    void InitMenu(CMenuBase& menu) override;

private:
    std::vector<SLuckyWheelReward> rewards;
};

/*
 * Offers one random reward in the coach menu, whose callback completes the encounter.
 */
#include "battle/encounters/CRoomEncounterCoach.h"
#include "hud/menus/CUiMenuIngameCoach.h"
#include "hud/menus/EMenuIngame.h"
#include "run/CRandom.h"

DESCRIBE(CRoomEncounterCoach, CRoomEncounterBase)
END

EMenuIngame CRoomEncounterCoach::MenuId() const { return EMenuIngame::Coach; }

void CRoomEncounterCoach::InitMenu(CMenuBase& menu) {
    // The first two rewards take 0.33 each and damage the rest: a roll of 0.5 gives MaxHp, 0.7
    // gives Damage.
    float roll = CRandom::Next(ERandomType::Ability);
    ECoachRewardType reward = roll < 0.33f   ? ECoachRewardType::AttackSpeed
                              : roll < 0.66f ? ECoachRewardType::MaxHp
                                             : ECoachRewardType::Damage;
    static_cast<CUiMenuIngameCoach&>(menu).InitOpening(reward, Dismiss());
}

/*
 * Describes a melee hit on a sector: a position, a direction, an angle and a distance. As with the
 * round hit, the class does not look for victims but gives the listeners the shape, the weapon and
 * the sound.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

enum class EEnemyWeapon : int32_t;

// A melee hit on everybody within an angle in front of the fighter.
class CAgentActionFireMeleeAiInAngle final
    : public CPooledAgentAction<CAgentActionFireMeleeAiInAngle, EAgentActionType::FireMeleeAiInAngle> {
public:
    static CAgentActionFireMeleeAiInAngle* Get(CAgent* owner, EEnemyWeapon weaponId, Vec3 hitPos, Vec3 hitDirection,
                                               uint32_t soundId, float angle, float distance) {
        CAgentActionFireMeleeAiInAngle* action = Take(owner);
        action->WeaponId = weaponId;
        action->HitPos = hitPos;
        // Stored as given, without normalizing it.
        action->HitDirection = hitDirection;
        action->SoundId = soundId;
        action->Angle = angle;
        action->Distance = distance;
        return action;
    }

    EEnemyWeapon WeaponId = {};
    Vec3 HitPos;
    Vec3 HitDirection;
    uint32_t SoundId = 0;
    float Angle = 0;
    float Distance = 0;

protected:
    // The weapon is cleared after the end event; the shape keeps its old values until the next
    // Get.
    void Reset() override {
        CAgentAction::Reset();
        WeaponId = {};
    }
};

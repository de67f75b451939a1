/*
 * Describes a melee hit by a centre and a radius. The class does not look for victims; it gives
 * the listeners the weapon, the sound and the area.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

enum class EEnemyWeapon : int32_t;

// A melee hit on everybody around a position.
class CAgentActionFireMeleeAi final
    : public CPooledAgentAction<CAgentActionFireMeleeAi, EAgentActionType::FireMeleeAi> {
public:
    static CAgentActionFireMeleeAi* Get(CAgent* owner, EEnemyWeapon weaponId, Vec3 hitPos, uint32_t soundId,
                                        float radius) {
        CAgentActionFireMeleeAi* action = Take(owner);
        action->WeaponId = weaponId;
        action->HitPos = hitPos;
        action->SoundId = soundId;
        action->Radius = radius;
        return action;
    }

    EEnemyWeapon WeaponId = {};
    Vec3 HitPos;
    uint32_t SoundId = 0;
    float Radius = 0;

protected:
    // The weapon is cleared after the end event; position, sound and radius keep their old values
    // until the next Get.
    void Reset() override {
        CAgentAction::Reset();
        WeaponId = {};
    }
};

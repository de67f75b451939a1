/*
 * Starts a lightning chain from the hero at intervals and continues it from target to target.
 * OnUpdate clears the list of hit enemies and calls DoCharge, which sends a bolt to the nearest
 * enemy not yet on the list. When the bolt arrives, its callback calls DoCharge again from that
 * enemy. The chain ends if the target is dead or gone, or if no other is near enough.
 */
#include "agents/player/CElectricDischargeAbilityController.h"
#include "agents/explosions/CAbilityElectricDischarge.h"
#include "agents/player/CPlayer.h"
#include "agents/player/HeroSounds.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAgentEnemy.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EParticleId.h"
#include "platform/scene/Time.h"
#include "pools/CPoolHolder.h"
#include "services/CSoundEngine.h"

DESCRIBE(CElectricDischargeAbilityController, CExtendedBehaviourBase)
END

void CElectricDischargeAbilityController::Init(CPlayer& hero) {
    owner = &hero;
    SetEnabled(hero.HaveAbility(EAbilityId::ElectricDischarge));
}

void CElectricDischargeAbilityController::OnUpdate() {
    // Despite its name, the field holds the time after which the next chain may start.
    if (Time::SinceLevelLoad() <= lastDischargeTime)
        return;
    hittedAgents.clear();
    DoCharge(owner->Position());
}

void CElectricDischargeAbilityController::DoCharge(Vec3 fromPos) {
    // Set before the search, so a failed search also waits 0.7 seconds, and each jump postpones
    // the hero's next chain.
    lastDischargeTime = Time::SinceLevelLoad() + DELAY_BETWEEN_SHOOTS;
    CAgentEnemy* target = CEnemyTargetSensor::GetClosestVisibleEnemy(fromPos, hittedAgents, owner.Get(), true);
    // A target at exactly 11 is already too far.
    if (!target || Distance(target->Position(), fromPos) >= MAX_DISTANCE_TO_APPLY_ABILITY)
        return;
    CSoundEngine::PlaySound(HeroSounds::discharge, &owner->GetObject());
    hittedAgents.push_back(target);
    auto* bolt = CPoolHolder::Take<CAbilityElectricDischarge>(EParticleId::ElectricDischarge);
    if (!bolt)
        return;
    // Capture only one Ref, so that std::function doesn't allocate. There is one bolt at a time.
    flying = target;
    bolt->Init(fromPos, target, [self = Ref<CElectricDischargeAbilityController>(this)] {
        if (self && self->flying && !self->flying->IsDead())
            self->DoCharge(self->flying->Position());
    });
}

/*
 * Replaces the shots of the sniper attack with laser actions that the state itself ends.
 * SendFireAction creates and starts a laser, OnActionStart notes when it began, and OnStateUpdate
 * ends the listed lasers once laserDuration has passed. The list lets both the timer and
 * OnStateEnd reach them, and OnActionStop takes out those that stop earlier.
 */
#include "ai/states/CEnemyStateRangedAttackSniperLaser.h"
#include "agents/actions/CAgentActionFireLaserAi.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "platform/scene/Time.h"

DESCRIBE(CEnemyStateRangedAttackSniperLaser, CEnemyStateRangedAttackSniper)
    FIELDS(laserDuration)
END
DESCRIBE(CEnemyStateRangedAttackSniperLaserPro, CEnemyStateRangedAttackSniperLaser)
END

void CEnemyStateRangedAttackSniperLaser::SendFireAction(int, Vec3 origin, const SAim& aim, uint32_t soundId,
                                                        int shootPosId, bool playMuzzle) {
    ClearRay();
    PlaySound(AiSounds::attack);
    // Listed before it starts, so that a stop during StartAction would already find the entry to
    // remove.
    lasers.push_back(
        CAgentActionFireLaserAi::Get(owner.Get(), weapon, aim.dir, origin, soundId, shootPosId, playMuzzle));
    StartAction(lasers.back());
}

void CEnemyStateRangedAttackSniperLaser::OnActionStart(CAgentAction& action) {
    CEnemyStateRangedAttackSniper::OnActionStart(action);
    // The lasers share one clock, and each start moves it on: with a laserDuration of 0.2, lasers
    // started at 10.0 and 10.1 both end at the first update from 10.3 on.
    if (action.ActionType() == EAgentActionType::FireLaserAi)
        laserStartTime = Time::SinceLevelLoad();
}

void CEnemyStateRangedAttackSniperLaser::OnActionStop(CAgentAction& action) {
    CEnemyStateRangedAttackSniper::OnActionStop(action);
    std::erase(lasers, &action);
}

void CEnemyStateRangedAttackSniperLaser::OnStateUpdate(int frame) {
    CEnemyStateRangedAttackSniper::OnStateUpdate(frame);
    if (Time::SinceLevelLoad() >= laserStartTime + laserDuration)
        ClearLasers();
}

void CEnemyStateRangedAttackSniperLaser::ClearLasers() {
    while (!lasers.empty()) {
        CAgentActionFireLaserAi* laser = lasers.front();
        // Taken out before SetSuccess, so that an OnActionStop caused by that call has nothing
        // left to erase. The loop asks for the front again each time, as the list may change
        // meanwhile.
        lasers.erase(lasers.begin());
        laser->SetSuccess();
    }
}

void CEnemyStateRangedAttackSniperLaser::OnStateEnd() {
    // The update that ends the lasers no longer comes after this, so those still firing are ended
    // here.
    ClearLasers();
    CEnemyStateRangedAttackSniper::OnStateEnd();
}

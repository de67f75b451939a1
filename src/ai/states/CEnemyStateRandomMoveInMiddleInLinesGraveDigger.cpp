/*
 * Moves between random inner positions of the boss floor while a separate path component handles
 * the trail. Init must run before the other methods, because it fetches that component and they
 * use it unchecked. Each start of the state hands the component its damage, and a teleport or
 * death releases it.
 */
#include "ai/states/CEnemyStateRandomMoveInMiddleInLinesGraveDigger.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/BossFloor.h"
#include "ai/bosses/CEnemyBossGravediggerPath.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"

DESCRIBE(CEnemyStateRandomMoveInMiddleInLinesGraveDigger, CEnemyStateRandomMove)
END

void CEnemyStateRandomMoveInMiddleInLinesGraveDigger::Init(CAgentAi* newOwner) {
    CEnemyStateRandomMove::Init(newOwner);
    gravediggerPath = owner->Get<CEnemyBossGravediggerPath>();
    Require(gravediggerPath.Get(), "This enemy has no CEnemyBossGravediggerPath");
    // Subscribed once here and not at each start, so that a teleport or death after the state has
    // ended still reaches the trail.
    owner->AgentActionHandler.OnAgentAction.Add(
        Bind<&CEnemyStateRandomMoveInMiddleInLinesGraveDigger::OnAgentAction>(this));
}

void CEnemyStateRandomMoveInMiddleInLinesGraveDigger::OnStateStart() {
    CEnemyStateRandomMove::OnStateStart();
    PlayAnim("Dash");
    PlaySound(AiSounds::roar);
    auto* weapon = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossGravediggerPath);
    // Without a config for the weapon the trail is still started, with zero damage.
    gravediggerPath->Init(weapon ? weapon->damage : 0);
}

// The trail stays until it fades.
void CEnemyStateRandomMoveInMiddleInLinesGraveDigger::OnStateEnd() {
    CEnemyStateRandomMove::OnStateEnd();
    PlayAnim("Idle");
}

Vec3 CEnemyStateRandomMoveInMiddleInLinesGraveDigger::GetRandomPintInRoom() { return BossFloor::RandomInnerPosition(); }

void CEnemyStateRandomMoveInMiddleInLinesGraveDigger::OnAgentAction(CAgentAction& action) {
    if (action.IsActive() && (action.As<CAgentActionTeleport>() || action.As<CAgentActionDie>()))
        gravediggerPath->Release();
}

void CEnemyStateRandomMoveInMiddleInLinesGraveDigger::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    // Must name the same weapon that OnStateStart looks up.
    weapons.push_back(EEnemyWeapon::BossGravediggerPath);
}

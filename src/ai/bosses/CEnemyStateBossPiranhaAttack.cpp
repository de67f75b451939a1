/*
 * Runs two attacks side by side on separate clocks, both measured in stateTime. The mortar goes
 * through two steps, an animation and then the shells, while the heads get one routine each, which
 * waits its turn before it fires. After each attack the matching Prepare method sets the next
 * start time from an authored random delay. The handles of the routines are kept so that leaving
 * the state also stops the heads that are still waiting.
 */
#include "ai/bosses/CEnemyStateBossPiranhaAttack.h"
#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/BossFloor.h"
#include "data/ids/EEnemyWeapon.h"

DESCRIBE(CEnemyStateBossPiranhaAttack, CEnemyStateWithTimer)
    FIELDS(mortarAttackDelay, headAttackDelay, mortarWeapon, headsWeapon)
END

// seconds
constexpr float coughs = 0.75f, betweenShells = 0.15f, betweenHeads = 0.2f, headSpits = 0.5f;

void CEnemyStateBossPiranhaAttack::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    PrepareMoratarAttack(true);
    PrepareHeadsAttack(true);
}

void CEnemyStateBossPiranhaAttack::PrepareMoratarAttack(bool isFirstCall) {
    // The first attack is due at once. Later ones count from the moment the shells are fired, not
    // from the animation: with shells at 0.75 s and a delay of 4, the next animation starts at
    // 4.75 s and its shells follow at 5.5 s.
    mortarAttackTimeStart = isFirstCall ? 0 : stateTime + mortarAttackDelay.Value();
    moratAttackAnimPlayed = false;
}
void CEnemyStateBossPiranhaAttack::PrepareHeadsAttack(bool isFirstCall) {
    headAttackTimeStart = isFirstCall ? 0 : stateTime + headAttackDelay.Value();
}

void CEnemyStateBossPiranhaAttack::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (mortarAttackTimeStart <= stateTime)
        UpdateMortar();
    if (headAttackTimeStart < stateTime) {
        DoFireHeads();
        PrepareHeadsAttack(false);
    }
}

void CEnemyStateBossPiranhaAttack::UpdateMortar() {
    // The exchange lets the animation start once per attack. Later updates fall through to the
    // wait until PrepareMoratarAttack clears the flag again.
    if (!std::exchange(moratAttackAnimPlayed, true))
        return PlayAnim("Fire1");
    if (stateTime < mortarAttackTimeStart + coughs)
        return;
    DoMortarFire();
    PrepareMoratarAttack(false);
}

// The first shell falls on the hero.
void CEnemyStateBossPiranhaAttack::DoMortarFire() {
    Vec3 target = Player().Position();
    for (int i = 0; i < MORTAR_SHELLS_COUNT; i++) {
        // Shell i waits 0.15 s times i, so the eight shells are spread over 1.05 s.
        Fire({.weapon = mortarWeapon,
              .origin = owner->GetRangedShootPointPosition(0),
              .delay = betweenShells * static_cast<float>(i),
              .target = target,
              .sound = AiSounds::volley});
        target = BossFloor::RandomPosition({.left = 4, .right = 5, .near = 2, .far = 17});
    }
}

void CEnemyStateBossPiranhaAttack::DoFireHeads() {
    // Drops finished routines before new ones are added, as the list would otherwise grow with
    // every volley of a long state.
    std::erase_if(headRoutines, [](RoutineHandle row) { return row.IsDone(); });
    // Shoot point 0 belongs to the mortar, so heads 0 to 3 use points 1 to 4.
    for (int head = 0; head < HEAD_SHOOTS_COUNT; head++)
        headRoutines.push_back(owner->StartRoutine(FireHead(head, owner->GetRangedShootPointPosition(head + 1))));
}

// The origin is passed by value and read when the volley starts, so it doesn't follow the head
// during the wait.
Routine CEnemyStateBossPiranhaAttack::FireHead(int head, Vec3 origin) {
    // Head 3 waits 0.6 s, and its shot has a further delay of 0.5 s after its animation is
    // triggered.
    co_await Seconds(betweenHeads * static_cast<float>(head));
    TriggerAction(CAgentActionPlayAnimAtIndex::Get(owner.Get(), head, "Fire1", 0.1f, 0));
    Fire({.weapon = headsWeapon,
          .direction = {0, 0, -1},
          .origin = origin,
          .delay = headSpits,
          .hiddenDistance = 1,
          .sound = AiSounds::attack,
          .shootPoint = head + 1});
}

void CEnemyStateBossPiranhaAttack::OnStateEnd() {
    CEnemyStateWithTimer::OnStateEnd();
    for (RoutineHandle head : headRoutines)
        owner->StopRoutine(head);
    headRoutines.clear();
}

void CEnemyStateBossPiranhaAttack::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {mortarWeapon, headsWeapon});
}

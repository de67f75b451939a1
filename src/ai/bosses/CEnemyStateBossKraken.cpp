/*
 * Runs one of two boss attacks, drawn afresh each time the state starts: a damaging band, or a
 * slap that sends out waves of projectiles. OnStateStart draws the attack and starts it, and
 * OnStateUpdate then follows stateTime until it is time for Idle. The band sets its own length,
 * while the slap keeps to the constants of the header. Init has to build the bands first, since
 * FirePattern only picks from them and reuses them.
 */
#include "ai/bosses/CEnemyStateBossKraken.h"
#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "agents/actions/CAgentActionPlayParticle.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/BossFloor.h"
#include "ai/bosses/CBossPattern.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateBossKraken, CEnemyStateWithTimer)
    FIELDS(patternTemplates)
    ATTRIBUTES(NEEDED(patternTemplates))
END

constexpr int arms = 2;

void CEnemyStateBossKraken::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    // A link that gives no CBossPattern is left out, so patterns can be shorter than
    // patternTemplates or even empty, which FirePattern checks.
    for (const SBundleLink& link : patternTemplates)
        if (auto* band =
                IBundleHost::Current().GetBundleManager().Instantiate<CBossPattern>(link, &owner->GetTransform()))
            patterns.emplace_back(band);
}

CEnemyStateBossKraken::EKrakenState CEnemyStateBossKraken::GetState() {
    // None is not drawn, so it can only be seen in OnStateUpdate if no attack was started.
    return Random::Value() < 0.5f ? EKrakenState::Pattern : EKrakenState::TentaclesSlap;
}

void CEnemyStateBossKraken::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    state = GetState();
    // The state object is used again for later attacks, so the progress of the last slap has to be
    // cleared.
    firesCount = 0;
    goUpAnimPlayed = false;
    state == EKrakenState::Pattern ? FirePattern() : MoveArms("SlapStart");
}

void CEnemyStateBossKraken::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    switch (state) {
    case EKrakenState::Pattern:
        return UpdatePattern();
    case EKrakenState::TentaclesSlap:
        return UpdateTentacles();
    case EKrakenState::None:
        break;
    }
    throw OutOfRange("state", "Unknown attack of the kraken");
}

// The band continues without the boss.
void CEnemyStateBossKraken::OnStateEnd() {
    CEnemyStateWithTimer::OnStateEnd();
    // state still holds the attack that is ending. Only the band switched on the particle, in
    // FirePattern with true, so only the band has to switch it off here.
    if (state != EKrakenState::Pattern)
        return;
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, false));
    PlayAnim("Kraken_Attack_End");
}

// --- Damaging band ---------------------------------------------------------------------------------------------------

void CEnemyStateBossKraken::FirePattern() {
    auto* weapon = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossKrakenPattern);
    Require(weapon && !patterns.empty(), "The kraken has no damaging bands");
    CBossPattern& band = *Random::Pick(patterns);
    auto [leftBottom, rightTop] = BossFloor::VisibleArea();
    band.Init(weapon->damage, leftBottom, rightTop, owner->Position() + Vec3{0, 0, 2});
    // UpdatePattern compares stateTime with this, so the state lasts as long as the band that was
    // picked.
    currentPatternDuration = band.Duration();
    TriggerAction(CAgentActionPlayParticle::Get(owner.Get(), 0, true));
    PlayAnim("Kraken_Attack_Start");
}

void CEnemyStateBossKraken::UpdatePattern() {
    if (stateTime > currentPatternDuration)
        GoToState(EEnemyStateId::Idle);
}

// --- Slap ------------------------------------------------------------------------------------------------------------

void CEnemyStateBossKraken::MoveArms(const char* anim) const {
    for (int arm = 0; arm < arms; arm++)
        TriggerAction(CAgentActionPlayAnimAtIndex::Get(owner.Get(), arm, anim, 0.1f, 0));
}

void CEnemyStateBossKraken::UpdateTentacles() {
    if (stateTime >= TENTACLE_SLAP_TOTAL_DURATION)
        return GoToState(EEnemyStateId::Idle);
    // With the header's values the arms rise at 6.8 - 2 = 4.8 seconds, after the last wave.
    if (!goUpAnimPlayed && stateTime >= TENTACLE_SLAP_TOTAL_DURATION - TENTACLE_SLAP_LAY_DURATION) {
        goUpAnimPlayed = true;
        return MoveArms("TentacleRanged_GoUp");
    }
    // Waves become due after 2, 2.7, 3.4 and 4.1 seconds. At most one leaves in each update, so
    // after a long frame the late waves follow one by one in the next updates.
    if (firesCount < TENTACLE_SLAP_WAVES_COUNT &&
        stateTime > static_cast<float>(firesCount) * TENTACLE_SLAP_FIRE_DELAY + TENTACLE_SLAP_LAY_DURATION) {
        FireWave();
        firesCount++;
    }
}

void CEnemyStateBossKraken::FireWave() {
    PlaySound(AiSounds::volley);
    // The arm number is also the shoot point. Projectiles are 360 / 6 = 60 degrees apart, each
    // turned by a random 0 to 35: number 2 flies at 120 to 155 degrees. Neighbours thus stay at
    // least 25 degrees apart.
    for (int arm = 0; arm < arms; arm++)
        for (int i = 0; i < TENTACLE_SLAP_PROJECTILES; i++)
            Fire({.weapon = EEnemyWeapon::BossKrakenTentacleRanged,
                  .direction = RotateY({0, 0, 1},
                                       static_cast<float>(360 / TENTACLE_SLAP_PROJECTILES * i + Random::Range(0, 35))),
                  .origin = owner->GetRangedShootPointPosition(arm),
                  .shootPoint = arm});
}

void CEnemyStateBossKraken::AddWeapons(std::vector<EEnemyWeapon>& weapons) const {
    weapons.insert(weapons.end(), {EEnemyWeapon::BossKrakenPattern, EEnemyWeapon::BossKrakenTentacleRanged});
}

/*
 * Runs an arm that stays inactive until its owner's health falls, then strikes at a hero in range.
 * The owner's health event activates the object; after the rise, OnUpdate turns the model, and
 * TryAttack starts the animation and the marked zone together. The attack's clip later calls
 * anim_Fire, which hurts a hero who is near a shoot point. WillHurt answers from the same points
 * while the zone is shown. The owner's death stops the routines and hides the zone.
 */
#include "ai/bosses/CBossTentacleMelee.h"
#include "agents/actions/CAgentActionDie.h"
#include "ai/AiSounds.h"
#include "ai/CAgentEnemy.h"
#include "ai/bosses/BossFloor.h"
#include "battle/Battle.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CBossTentacleMelee, CExtendedBehaviour)
    FIELDS(range, shootPoints, shootPointsRadius, modelRoot, damageHighlightQuad, zoneParts)
    ATTRIBUTES(NEEDED(modelRoot, damageHighlightQuad))
    HANDLERS(anim_Fire)
END

constexpr float risesBelowHealth = 0.75f; // share of the owner's health
// Seconds. The zone is gone after 2.1 + 0.5 = 2.6, before the next attack may start at 3.
constexpr float rises = 2, between = 3, warns = 2.1f, fades = 0.5f;

// --- Lifecycle -------------------------------------------------------------------------------------------------------

void CBossTentacleMelee::OnPoolInit() {
    anim = InChildren<Animator>(true);
    owner = InParents<CAgentEnemy>(true);
    Require(owner.Get(), "The arm must be a child of the kraken");
    owner->OnHealthPercentageChange().Add(Bind<&CBossTentacleMelee::OwnerOnOnHealthPercentageChange>(this));
    owner->AgentActionHandler.OnAgentAction.Add(Bind<&CBossTentacleMelee::AgentActionHandlerOnOnAgentAction>(this));
}

// Level time starts again at 0 in each level.
void CBossTentacleMelee::OnGetFromPool() {
    nextPossibleAttackTime = 0;
    targetRotation.reset();
    damageHighlightQuad->GetObject().SetActive(false);
    GetObject().SetActive(false);
}

void CBossTentacleMelee::OwnerOnOnHealthPercentageChange(float fraction) {
    // Zero is left out because no health remains, and the activity check keeps later hits from
    // starting the rise again.
    if (fraction <= 0 || fraction >= risesBelowHealth || GetObject().IsActive() || owner->IsDead())
        return;
    GetObject().SetActive(true);
    activationTime = Time::SinceLevelLoad();
}

void CBossTentacleMelee::AgentActionHandlerOnOnAgentAction(CAgentAction& action) {
    if (action.As<CAgentActionDie>() && action.IsActive())
        SetDead();
}

void CBossTentacleMelee::SetDead() {
    StopRoutines();
    // Hidden here, because the routine that would have hidden it has just been stopped.
    damageHighlightQuad->GetObject().SetActive(false);
    if (!anim || !GetObject().IsActive())
        return;
    anim->SetBool(Hash("IsDead"), true); // or it would return to "Idle"
    anim->CrossFade(Hash("Dead"), 0.1f);
}

// --- Attack ----------------------------------------------------------------------------------------------------------

void CBossTentacleMelee::OnUpdate() {
    constexpr float turnSpeed = 10;
    if (owner->IsDead() || Time::SinceLevelLoad() < activationTime + rises)
        return;
    TryAttack();
    // Until the first attack the model keeps to the arm's own rotation. The step is capped at 1: a
    // frame of 0.02 s covers a fifth of the way, and one of 0.1 s or more all of it.
    Quat target = targetRotation.value_or(GetTransform().Rotation());
    modelRoot->SetRotation(Nlerp(modelRoot->Rotation(), target, std::min(turnSpeed * Time::Delta(), 1.0f)));
}

void CBossTentacleMelee::TryAttack() {
    CAgent* hero = CurrentBattle::Hero();
    float now = Time::SinceLevelLoad();
    if (!hero || hero->IsDead() || now < nextPossibleAttackTime ||
        SqrLength(hero->Position() - modelRoot->Position()) >= range * range)
        return;
    nextPossibleAttackTime = now + between;
    anim->SetTrigger(Hash("PlayAttack"));
    CSoundEngine::PlaySound(AiSounds::attack, &owner->GetObject());
    Vec3 direction = Normalized(CUtils::HorizontalVec3(hero->Position() - modelRoot->Position()));
    targetRotation = LookRotation(direction);
    damageHighlightQuad->GetObject().SetActive(true);
    damageHighlightQuad->GetTransform().SetForward(direction);
    FitZoneToRoom(direction);
    damageHighlightQuad->Play("TentaclePredictionIN");
    // A fade left from an earlier attack would hide the new zone too early.
    StopRoutines();
    StartRoutine(PlayFadeOut(warns));
}

// Otherwise its end would be visible below the near wall. The other walls hide it.
void CBossTentacleMelee::FitZoneToRoom(Vec3 direction) {
    constexpr float start = 0.6f, length = 7, halfWidth = 1.67f; // of the zone, as authored
    float end = start + length;
    if (direction.z < 0) {
        const float toWall = damageHighlightQuad->Position().z - BossFloor::Corners(0)[0].z;
        // A corner of the zone reaches nearer to the wall than its middle line. With 5 units to
        // the wall and direction (0.6, 0, -0.8), the end is (5 - 1.67 * 0.6) / 0.8 = 5.0 instead
        // of 7.6, and the parts shrink to (5.0 - 0.6) / 7 = 0.63.
        end = std::min(end, (toWall - halfWidth * std::abs(direction.x)) / -direction.z);
    }
    // Set on each attack, so a zone shortened before gets its full length back.
    for (const Ref<Transform>& part : zoneParts)
        part->SetLocalScale({1, 1, std::max(0.0f, end - start) / length});
}

Routine CBossTentacleMelee::PlayFadeOut(float delay) {
    co_await Seconds(delay);
    damageHighlightQuad->Play("TentaclePredictionOUT");
    co_await Seconds(fades);
    damageHighlightQuad->GetObject().SetActive(false);
}

bool CBossTentacleMelee::Reaches(Vec3 position) const {
    return std::ranges::any_of(shootPoints, [&](const Ref<Transform>& point) {
        return SqrLength(CUtils::HorizontalVec3(point->Position() - position)) < shootPointsRadius * shootPointsRadius;
    });
}

// The hero's position counts now, not when the zone appeared, so a hero who has left in time isn't
// hurt. The cast drops the fraction of the damage.
void CBossTentacleMelee::anim_Fire() {
    CAgent* hero = CurrentBattle::Hero();
    auto* weapon = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossKrakenPattern);
    if (hero && weapon && !owner->IsDead() && Reaches(hero->Position()))
        hero->DoExternalDamage(static_cast<int>(weapon->damage));
}

bool CBossTentacleMelee::WillHurt(Vec3 position, float) const {
    return damageHighlightQuad->GetObject().IsActive() && Reaches(position);
}

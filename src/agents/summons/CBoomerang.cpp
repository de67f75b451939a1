/*
 * Moves, spins and shows one boomerang and deals its area damage on a fixed beat. It has no update
 * of its own: whoever holds it calls Init once, then sets direction and offset and calls
 * UpdateState and UpdateDamage regularly. Damage goes through a pooled explosion chosen by the
 * boomerang's type.
 */
#include "agents/summons/CBoomerang.h"
#include "agents/explosions/CExplosion.h"
#include "agents/player/CPlayer.h"
#include "agents/summons/BoomerangKinds.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"

DESCRIBE(CBoomerang, CExtendedBehaviour)
    FIELDS(type, damageMask)
END

constexpr float damageInterval = 0.3f, damageShare = 0.45f;
constexpr float shownFrom = 0.7f; // squared distance from the hero at which it becomes visible

void CBoomerang::OnPoolInit() {
    for (Renderer* renderer : AllInChildren<Renderer>(true))
        renderers.push_back(renderer);
    targetLocalPosition = GetTransform().LocalPosition();
}

void CBoomerang::OnReturnToPool() { player = nullptr; }

void CBoomerang::Init(CPlayer& hero, Transform& parent) {
    player = &hero;
    GetTransform().SetParent(&parent, Keep::Local);
    timer = localOffset = 0;
    targetLocalPosition = {};
    // Starts at the parent's origin, so it is hidden until UpdateState has moved it far enough
    // out.
    GetTransform().SetLocalPosition(targetLocalPosition);
    SetState(false);
}

void CBoomerang::SetDirection(Vec3 newDirection) {
    direction = newDirection;
    GetTransform().SetLocalRotation(LookRotation(direction));
}

void CBoomerang::UpdateDamage() {
    timer += Time::Delta();
    if (timer < damageInterval)
        return;
    // Subtracting keeps the remainder, so the beat doesn't drift: 0.31 leaves 0.01. One call deals
    // damage at most once, even after a long frame.
    timer -= damageInterval;
    // Hidden at the hero's feet it still does damage, but not while he walks to the exit.
    CEnemyManager* manager = CurrentBattle::Enemies();
    if (isShown || (manager && !manager->enemies.empty()))
        DealDamage();
}

EExplosionId CBoomerang::GetExplosionId() const {
    const SBoomerangKind* kind = BoomerangKinds::Find(&SBoomerangKind::type, type);
    // A type without an entry falls back to the plain explosion, which also means zero damage in
    // DealDamage.
    return kind ? kind->explosion : EExplosionId::Boomerang;
}

void CBoomerang::DealDamage() {
    auto* explosion = player ? CPoolHolder::Take<CExplosion>(GetExplosionId()) : nullptr;
    if (!explosion)
        return;
    // The plain explosion is passed no damage; the other ids get 45% of the hero's, so 100 becomes
    // 45.
    float damage = GetExplosionId() == EExplosionId::Boomerang ? 0 : damageShare * player->Damage();
    explosion->Explode(Position(), {0, 1, 0}, player.Get(), damage, DAMAGE_RADIUS, 1, 0, 0, 0, damageMask);
}

void CBoomerang::UpdateState() {
    rotation = rotation * AngleAxis(ROTATION_SPEED * Time::Delta(), {0, 1, 0});
    // Written as a world rotation, so a turning parent doesn't add to the spin.
    GetTransform().SetRotation(rotation);
    Vec3 position = GetTransform().LocalPosition();
    position = Lerp(position, targetLocalPosition, Time::Delta() * LOCAL_POSITION_SPEED);
    GetTransform().SetLocalPosition(position);
    // Set after the move, so a new direction or offset takes effect on the next call.
    targetLocalPosition = direction * localOffset;
    // Both sides are squared: 0.7 means about 0.84 units from the parent's origin.
    SetState(Dot(position, position) > shownFrom);
}

void CBoomerang::SetState(bool state) {
    if (state == isShown)
        return;
    isShown = state;
    for (const Ref<Renderer>& renderer : renderers)
        renderer->SetEnabled(state);
}

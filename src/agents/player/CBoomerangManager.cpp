/*
 * Keeps pairs of pooled boomerangs turning around the hero. Init must come before AddBoomerang,
 * which passes the hero and this transform to each blade and then lays out the whole ring again.
 * Firing and releasing only change the blades' target distance, while the updates turn the shared
 * transform and let the blades deal damage and move. The blades go back to their pool when the
 * manager is destroyed.
 */
#include "agents/player/CBoomerangManager.h"
#include "agents/player/CPlayer.h"
#include "agents/player/HeroSounds.h"
#include "agents/summons/BoomerangKinds.h"
#include "agents/summons/CBoomerang.h"
#include "ai/Aiming.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "services/CSoundEngine.h"

DESCRIBE(CBoomerangManager, CExtendedBehaviour)
END

void CBoomerangManager::Init(CPlayer& hero) {
    player = &hero;
    // Room for four pairs before the vector has to grow.
    boomerangs.reserve(BUFFER_SIZE);
}

EPoolOthers CBoomerangManager::GetBoomerangPoolId(EBoomerangType type) {
    if (const SBoomerangKind* kind = BoomerangKinds::Find(&SBoomerangKind::type, type))
        return kind->pool;
    Log::Error("Invalid boomerang type");
    return EPoolOthers::None;
}

void CBoomerangManager::AddBoomerang(EBoomerangType type) {
    const EPoolOthers pool = GetBoomerangPoolId(type);
    for (int i = 0; i < 2; i++) {
        auto* blade = CPoolHolder::Take<CBoomerang>(pool);
        if (!blade)
            return;
        blade->Init(*player, GetTransform());
        boomerangs.push_back(blade);
    }
    // The two of a pair are opposite each other; the pairs are spread evenly.
    const int count = static_cast<int>(boomerangs.size());
    // All blades get a new direction, because a new pair changes the spacing. With four blades, i
    // / 2 is 0, 0, 1, 1, and the second of each pair gets the negated direction.
    for (int i = 0; i < count; i++)
        boomerangs[static_cast<size_t>(i)]->SetDirection(Aiming::Ring({0, 0, 1}, i / 2, count) *
                                                         (i % 2 ? -1.0f : 1.0f));
}

void CBoomerangManager::FireBoomerangs() {
    if (CEnemyManager* manager = CurrentBattle::Enemies(); manager && !manager->enemies.empty())
        SendTo(DISTANCE_OFFSET, HeroSounds::boomerangsOut);
}
void CBoomerangManager::ReleaseBoomerangs() { SendTo(0, HeroSounds::boomerangsHome); }

void CBoomerangManager::SendTo(float distance, uint32_t sound) {
    // Without blades there must be no sound either.
    if (boomerangs.empty())
        return;
    for (const Ref<CBoomerang>& blade : boomerangs)
        blade->SetTargetLocalOffset(distance);
    CSoundEngine::PlaySound(sound, &GetObject());
}

void CBoomerangManager::OnUpdate() {
    for (size_t i = 0; i < boomerangs.size(); i++)
        boomerangs[i]->UpdateDamage();
}

void CBoomerangManager::OnLateUpdate() {
    // The rotation is accumulated in a field and written as a whole, so other changes to the
    // transform's rotation don't last. It turns before the blades update, so that they work with
    // this frame's angle.
    rotation = rotation * AngleAxis(ROTATION_SPEED * Time::Delta(), {0, 1, 0});
    GetTransform().SetRotation(rotation);
    for (const Ref<CBoomerang>& blade : boomerangs)
        blade->UpdateState();
}

// The pooled boomerangs outlive the scene, so return them.
void CBoomerangManager::OnDestroy() {
    // The pool holder may already be gone at this point, and so may single blades.
    if (CPoolHolder* pools = CPoolHolder::Current())
        for (const Ref<CBoomerang>& blade : boomerangs)
            if (blade)
                pools->others.Return(&blade->GetObject(), true);
}

/*
 * Takes effects from the pools and puts them into the scene, either free, attached to a parent or
 * chosen at random from bundle links. Callers must expect null when no pool or no object is
 * available.
 */
#include "agents/effects/Effects.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"

static SceneObject* Take(EParticleId id) {
    CPoolHolder* pools = CPoolHolder::Current();
    return pools ? pools->particles.Get(static_cast<int>(id)) : nullptr;
}

SceneObject* Effects::Place(EParticleId id, Vec3 position, Vec3 forward) {
    SceneObject* effect = Take(id);
    if (effect) {
        effect->GetTransform().SetPosition(position);
        effect->GetTransform().SetForward(forward);
    }
    return effect;
}

SceneObject* Effects::Attach(EParticleId id, Transform* parent) {
    // Checked before taking, so that a missing parent doesn't leave an unplaced effect outside its
    // pool.
    SceneObject* effect = parent ? Take(id) : nullptr;
    if (effect) {
        // Only the position is reset afterwards; the effect's own local rotation and scale stay.
        effect->GetTransform().SetParent(parent, Keep::Local);
        effect->GetTransform().SetLocalPosition({});
    }
    return effect;
}

SceneObject* Effects::PlaceOneOf(const std::vector<SBundleLink>& links, Vec3 position) {
    if (links.empty())
        return nullptr;
    const SBundleLink& link = links[static_cast<size_t>(Random::Range(0, static_cast<int>(links.size())))];
    const CPoolIdBase* original = CPoolHolder::GetPoolIdFromBundle(link);
    // Each step passes a null on, so a link without a loaded original or a pool ends in null.
    CPoolControllerBase* pool = original ? original->GetPoolController() : nullptr;
    SceneObject* effect = pool ? pool->Get(original->GetId()) : nullptr;
    if (effect)
        effect->GetTransform().SetPosition(position);
    return effect;
}

#pragma once
#include "data/ids/EParticleId.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/maths/Maths.h"
#include <vector>

class SceneObject;
class Transform;

// Spawns pooled effects. Null for an id without a pool, which is logged.
namespace Effects {
SceneObject* Place(EParticleId id, Vec3 position, Vec3 forward);
SceneObject* Attach(EParticleId id, Transform* parent); // at its origin
// A random one of these. It returns to its pool by itself.
SceneObject* PlaceOneOf(const std::vector<SBundleLink>& links, Vec3 position);
} // namespace Effects

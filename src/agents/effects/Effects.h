#pragma once
#include "data/ids/EParticleId.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/maths/Maths.h"
#include <vector>

class SceneObject;
class Transform;

// Pooled effects where something happens. Null, and a log line, for what no pool knows.
namespace Effects {
SceneObject* Place(EParticleId id, Vec3 position, Vec3 forward);
SceneObject* Attach(EParticleId id, Transform* parent); // at its origin
// Any one of these; it goes back to its pool by itself.
SceneObject* PlaceOneOf(const std::vector<SBundleLink>& links, Vec3 position);
} // namespace Effects

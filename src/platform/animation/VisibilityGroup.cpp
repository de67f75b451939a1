/*
 * Decides whether a component is hidden by going up from its object's parent to the root and
 * asking each living VisibilityGroup on the way.
 */
#include "platform/animation/VisibilityGroup.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

bool VisibilityGroup::Hides(const Component& component) {
    // Starts at the parent, so a group does not hide components on its own object.
    for (const Transform* transform = component.GetTransform().Parent(); transform; transform = transform->Parent())
        for (const auto& one : transform->GetObject().Components())
            if (const auto* group = one->IsAlive() ? dynamic_cast<const VisibilityGroup*>(one.get()) : nullptr;
                group && group->HidesContent())
                return true;
    return false;
}

/*
 * Looks for a live, shut curtain on the objects above the component's own; a curtain on the
 * component's own object is not considered.
 */
#include "platform/animation/Curtain.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

bool Curtain::Hides(const Component& component) {
    for (const Transform* place = component.GetTransform().Parent(); place; place = place->Parent())
        for (const auto& one : place->GetObject().Components())
            if (const auto* curtain = one->IsAlive() ? dynamic_cast<const Curtain*>(one.get()) : nullptr;
                curtain && curtain->IsShut())
                return true;
    return false;
}

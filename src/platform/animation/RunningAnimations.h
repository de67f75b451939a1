#pragma once
#include "platform/scene/Component.h"

// Steps animators and clip players once per frame: ordered by class, then by creation.
namespace RunningAnimations {
// The step returns false if the component may sleep until Wake, or until a visibility group changes.
void Join(Component& component, bool (*step)(Component&));
void Wake(Component& component);
void Leave(Component& component);
} // namespace RunningAnimations

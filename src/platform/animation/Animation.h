#pragma once
#include "platform/scene/Component.h"

// Who is moved in the frame's step of animators and clips: by their class's order, then by creation.
namespace Animation {
// The answer of a step: no from who rests until he is woken, or a group opens.
void Join(Component& component, bool (*step)(Component&));
void Wake(Component& component);
void Leave(Component& component);
} // namespace Animation

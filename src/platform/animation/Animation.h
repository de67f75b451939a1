#pragma once
#include "platform/scene/Component.h"

// Who is moved in the frame's step of animators and clips: by their class's order, then by creation.
namespace Animation {
// The answer of a step: no from who rests until he is woken, or a group opens.
void Join(Component& mover, bool (*step)(Component&));
void Wake(Component& mover);
void Leave(Component& mover);
} // namespace Animation

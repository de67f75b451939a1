#pragma once
#include "platform/scene/Component.h"

// Who is moved in the frame's step of animators and clips: by their class's order, then by creation.
namespace Animation {
void Join(Component& mover, void (*step)(Component&));
void Leave(Component& mover);
} // namespace Animation

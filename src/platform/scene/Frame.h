// How the folders above hang their work into the frame.
#pragma once
#include "platform/core/Enum.h"
#include <functional>

ENUM(Phase, uint8_t,
     Device,      // the window is heard; fingers and keys are sampled; also while the app is paused
     Input,       // pointer events reach the interface
     PhysicsStep, // after the components' OnPhysicsStep, once for each step
     Tweens,      // before the routines
     Crowds,      // after the routines
     Animation,   //
     Layout,      // after OnLateUpdate
     Draw,        //
     End)         // after end-of-frame waits, before destroyed objects are freed

namespace Frame {
void Add(Phase phase, std::function<void()> step);
// For what a folder keeps beside its components: App::Reset begins anew.
void AddReset(std::function<void()> forget);
} // namespace Frame

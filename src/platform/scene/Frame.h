// How other folders add their work to the frame.
#pragma once
#include "platform/core/Enum.h"
#include <functional>

ENUM(Phase, uint8_t,
     Device,      // window events, sampled touches and keys; also while the app is paused
     Input,       // pointer events for the user interface
     PhysicsStep, // after OnPhysicsStep, once for each step
     Tweens,      // before the routines
     Crowds,      // after the routines
     Animation,   //
     Layout,      // after OnLateUpdate
     Draw,        //
     End)         // after routines that wait for the end of the frame, before destroyed objects are deleted

namespace Frame {
void Add(Phase phase, std::function<void()> step);
// For folders with state outside of components: App::Reset calls it.
void AddReset(std::function<void()> forget);
} // namespace Frame

#pragma once

class Clip;
class Component;

namespace ClipEvents {
// Raises the events between two times, in clip lengths. Looping clips may pass several times. Handlers are called on
// the owner's object.
void Pass(Component& owner, Clip& clip, float from, float to, bool loops);
bool HasListener(const Component& owner, const Clip& clip); // true if any event has a handler
} // namespace ClipEvents

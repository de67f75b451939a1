#pragma once

class Clip;
class Component;

namespace ClipEvents {
// From one time to another, in lengths; several passes when it loops. Calls the owner's object.
void Pass(Component& owner, Clip& clip, float from, float to, bool loops);
bool HasListener(const Component& owner, const Clip& clip); // any of them
} // namespace ClipEvents

// Creates tweens. Defaults: game time, quadratic ease-out, one loop. A tween ends without callbacks when its target is
// destroyed, but continues while it is inactive.
#pragma once
#include "platform/animation/Sequence.h"
#include "platform/animation/Tween.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Transform.h"

ENUM(Axes, uint8_t, X = 1, Y = 2, XY = 3, Z = 4, XZ = 5, YZ = 6, XYZ = 7)
ENUM(Turning, uint8_t, Shortest, Full) // Full: by the given angles, also beyond 360 degrees

namespace Tweens {
Tween To(Object* target, std::function<float()> get, std::function<void(float)> set, float end, float seconds);
Tween To(Object* target, std::function<Vec2()> get, std::function<void(Vec2)> set, Vec2 end, float seconds);
Tween To(Object* target, std::function<Vec3()> get, std::function<void(Vec3)> set, Vec3 end, float seconds);
Tween To(Object* target, std::function<Quat()> get, std::function<void(Quat)> set, Quat end, float seconds);
Tween To(Object* target, std::function<Color()> get, std::function<void(Color)> set, Color end, float seconds);

Tween Move(Transform* target, Vec3 end, float seconds, Space space = Space::Local, Axes axes = Axes::XYZ);
Tween Scale(Transform* target, Vec3 end, float seconds);
Tween Rotate(Transform* target, Vec3 euler, float seconds, Turning turning = Turning::Shortest);

// Moves the value by `amount` and back to the start. `swings`: per second, with decreasing size; 0: a single one.
// Elasticity: how far it swings to the other side, 0..1.
Tween PunchMove(Transform* target, Vec3 amount, float seconds, int swings = 0, float elasticity = 0);
Tween PunchScale(Transform* target, Vec3 amount, float seconds, int swings = 0, float elasticity = 0);
Tween PunchRotate(Transform* target, Vec3 euler, float seconds, int swings, float elasticity);

void Kill(Object* target);
void Complete(Object* target);
void KillAll();
void KillLoose(); // those whose target is no scene object
} // namespace Tweens

// Makes tweens. Game time, quadratic ease-out and one pass, unless told otherwise. A tween ends silently with its
// target; switching the object off does not stop it.
#pragma once
#include "platform/animation/Sequence.h"
#include "platform/animation/Tween.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Transform.h"

ENUM(Axes, uint8_t, X = 1, Y = 2, XY = 3, Z = 4, XZ = 5, YZ = 6, XYZ = 7)
ENUM(Turning, uint8_t, Shortest, Full) // Full counts the degrees as they are written, also beyond 360

namespace Tweens {
Tween To(Object* target, std::function<float()> get, std::function<void(float)> set, float end, float seconds);
Tween To(Object* target, std::function<Vec2()> get, std::function<void(Vec2)> set, Vec2 end, float seconds);
Tween To(Object* target, std::function<Vec3()> get, std::function<void(Vec3)> set, Vec3 end, float seconds);
Tween To(Object* target, std::function<Quat()> get, std::function<void(Quat)> set, Quat end, float seconds);
Tween To(Object* target, std::function<Color()> get, std::function<void(Color)> set, Color end, float seconds);

Tween Move(Transform* target, Vec3 end, float seconds, Space space = Space::Local, Axes axes = Axes::XYZ);
Tween Scale(Transform* target, Vec3 end, float seconds);
Tween Rotate(Transform* target, Vec3 euler, float seconds, Turning turning = Turning::Shortest);

// Out by `amount` and back, exactly to where it began. `swings` a second, each smaller; 0: once out and back.
// Elasticity 0 never passes the place of rest, 1 swings as far to the other side.
Tween PunchMove(Transform* target, Vec3 amount, float seconds, int swings, float elasticity);
Tween PunchScale(Transform* target, Vec3 amount, float seconds, int swings, float elasticity);
Tween PunchRotate(Transform* target, Vec3 euler, float seconds, int swings, float elasticity);

void Kill(Object* target);
void Complete(Object* target);
void KillAll();
void KillLoose(); // those that move no object of a scene any more
} // namespace Tweens

// Tweens of interface elements.
#pragma once
#include "platform/animation/Tweens.h"

class CanvasGroup;
class Graphic;
class Image;
class RectTransform;
class ScrollView;

namespace Tweens {
Tween MoveAnchored(RectTransform* target, Vec2 end, float seconds, Axes axes = Axes::XY); // relative to its anchors
Tween Fade(CanvasGroup* target, float alpha, float seconds);
Tween Tint(Graphic* target, Color end, float seconds);
Tween Fill(Image* target, float end, float seconds);
Tween Scroll(ScrollView* target, float vertical, float seconds); // 1: top, 0: bottom
} // namespace Tweens

/*
 * Hides a row's jump to a new position: Remember stores the old one, and Follow starts there and
 * moves the anchored position back to zero.
 */
#include "ui/widgets/CRowMoveAnimation.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CRowMoveAnimation, Component)
END

void CRowMoveAnimation::Remember() { oldPosition = Position(); }

void CRowMoveAnimation::Follow() {
    constexpr float seconds = 0.2f, minDistance = 0.5f;
    RectTransform& rect = *RectTransform::Of(&GetTransform());
    const Vec2 offset = rect.ToLocal(Vec2{oldPosition.x, oldPosition.y});
    // Tiny offsets return before the Kill below, so a running movement continues.
    if (!IsWorking() || Length(offset) < minDistance)
        return;
    Tweens::Kill(&rect);
    rect.SetAnchoredPosition(rect.AnchoredPosition() + offset);
    Tweens::MoveAnchored(&rect, {}, seconds).RealTime();
}

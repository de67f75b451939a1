#include "ui/widgets/CRowMoveAnimation.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CRowMoveAnimation, Component)
END

void CRowMoveAnimation::Remember() { seenAt = GetTransform().Position(); }

void CRowMoveAnimation::Follow() {
    constexpr float seconds = 0.2f, least = 0.5f;
    RectTransform& rect = *RectTransform::Of(&GetTransform());
    const Vec2 way = rect.ToLocal(Vec2{seenAt.x, seenAt.y});
    if (!IsWorking() || Length(way) < least)
        return;
    Tweens::Kill(&rect);
    rect.SetPlace(rect.Place() + way);
    Tweens::Place(&rect, {}, seconds).RealTime();
}

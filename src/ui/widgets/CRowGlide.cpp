/*
 * Remember must run before the row is moved and Follow after it. Follow puts the row back where it
 * was seen and lets it glide to place zero.
 */
#include "ui/widgets/CRowGlide.h"
#include "platform/interface/RectTransform.h"
#include "platform/interface/Tweens.h"

DESCRIBE(CRowGlide, Component)
END

void CRowGlide::Remember() { seenAt = GetTransform().Position(); }

void CRowGlide::Follow() {
    constexpr float seconds = 0.2f, least = 0.5f;
    RectTransform& rect = *RectTransform::Of(&GetTransform());
    const Vec2 way = rect.ToLocal(Vec2{seenAt.x, seenAt.y});
    if (!IsWorking() || Length(way) < least)
        return;
    // An unfinished glide would compete with the new one.
    Tweens::Kill(&rect);
    rect.SetPlace(rect.Place() + way);
    Tweens::Place(&rect, {}, seconds).RealTime();
}

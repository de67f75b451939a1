/*
 * Slides the task bar out of view and back, between the position that Init() stores and one 500
 * units below it. Init() must therefore come before the first Hide().
 */
#include "menus/main/CMainTaskbar.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/Canvas.h"

DESCRIBE(CMainTaskbar, CExtendedBehaviour)
END

namespace {
constexpr float sinkDepth = 500;
constexpr float sinkSeconds = 0.5f;
} // namespace

void CMainTaskbar::Init() { originalPosition = GetTransform().LocalPosition(); }

void CMainTaskbar::Hide(bool hide) {
    if (hide == isHidden)
        return;
    isHidden = hide;
    const Vec3 end = originalPosition - Vec3{0, hide ? sinkDepth : 0, 0};
    // Ends a slide still under way, so that two don't pull the bar in opposite directions.
    Tweens::Kill(&GetTransform());
    Tweens::Move(&GetTransform(), end, sinkSeconds, Space::Local, Axes::Y).RealTime();
}

void CMainTaskbar::EnableCanvas(bool state) {
    if (Canvas* canvas = CachedCanvas())
        canvas->SetEnabled(state);
}

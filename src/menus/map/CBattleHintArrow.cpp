/*
 * Swings the arrow by 60 units along its local Y axis in an endless tween on real time; showing it
 * again while the tween runs doesn't start a second one.
 */
#include "menus/map/CBattleHintArrow.h"
#include "engine/CExtension.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/CanvasGroup.h"

DESCRIBE(CBattleHintArrow, CExtendedBehaviour)
END

void CBattleHintArrow::Activate(bool state) {
    if (state && !tween.IsRunning())
        tween = Tweens::Move(&GetTransform(), {0, 60, 0}, 0.5f, Space::Local, Axes::Y)
                    .Relative()
                    .Ease(EaseKind::InOutCubic)
                    .Loops(-1, LoopKind::Yoyo)
                    .RealTime();
    else if (!state)
        tween.Complete();
    CExtension::SetEnableCanvas(*CachedCanvasGroup(), state);
}

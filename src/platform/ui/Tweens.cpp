/*
 * Builds tweens for interface elements by handing To a target, a getter, a setter, the end value
 * and the duration. The lambdas capture the raw target pointer and use it whenever they are
 * called.
 */
#include "platform/ui/Tweens.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"

namespace Tweens {
Tween MoveAnchored(RectTransform* target, Vec2 end, float seconds, Axes axes) {
    return To(
        target, [target] { return target->AnchoredPosition(); },
        [target, axes](Vec2 value) {
            // Reads the position afresh, so a tween of one axis leaves the other to whoever moves
            // it. With Axes::X, a value of {30, 80} at position {10, 5} sets {30, 5}.
            Vec2 now = target->AnchoredPosition();
            target->SetAnchoredPosition({axes == Axes::Y ? now.x : value.x, axes == Axes::X ? now.y : value.y});
        },
        end, seconds);
}

Tween Fade(CanvasGroup* target, float alpha, float seconds) {
    return To(
        target, [target] { return target->Alpha(); }, [target](float value) { target->SetAlpha(value); }, alpha,
        seconds);
}

Tween Tint(Graphic* target, Color end, float seconds) {
    return To(
        target, [target] { return target->GetColor(); }, [target](Color color) { target->SetColor(color); }, end,
        seconds);
}

Tween Fill(Image* target, float end, float seconds) {
    return To(
        target, [target] { return target->Fill(); }, [target](float value) { target->SetFill(value); }, end, seconds);
}

Tween Scroll(ScrollView* target, float vertical, float seconds) {
    return To(
        target, [target] { return target->Vertical(); }, [target](float value) { target->SetVertical(value); },
        vertical, seconds);
}
} // namespace Tweens

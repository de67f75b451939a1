/*
 * Points an arrow at a target for a limited time. Set picks the side, places the arrow and starts
 * the fades, while OnLateUpdate ends the display early if the target moves away or disappears.
 * Both ways finish in OnReset, which hides the arrow and makes it available again.
 */
#include "menus/guidance/CGoToArrow.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Button.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/PointerTracker.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Tweens.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CGoToArrow, CExtendedBehaviour)
    FIELDS(tweener, arrowHolder, duration)
    ATTRIBUTES(NEEDED(tweener, arrowHolder))
END

constexpr float fadeTime = 0.2f;

void CGoToArrow::Init() { OnReset(); }

void CGoToArrow::OnReset() {
    showSequence.Kill();
    tweener->Stop();
    isAvailable = true;
    CExtension::SetEnableCanvas(*CachedCanvasGroup(), false);
}

// Returns the area of another button that the arrow would cover from this side (and seem to point at), or 0.
float CGoToArrow::HiddenFrom(const RectTransform& target, EtutorialArrowRotation side, float offset) const {
    const Vec3 center = target.WorldCenter();
    const float length = CachedRectTransform()->GetRect().height;
    const float pixels = Canvas::Of(*this) ? Canvas::Of(*this)->ScaleFactor() : 1;
    // The middle of the arrow if it stood on this side. With offset 40, length 100 and scale 2, it
    // lies (40 + 50) * 2 = 180 pixels from the target's centre.
    const Vec2 own = Vec2{center.x, center.y} + ArrowOf(side).side * ((offset + length / 2) * pixels);
    const SceneObject* there = PointerTracker::ReceiverAt(own);
    // Buttons that contain the target or belong to it don't count as covered.
    if (!there || !there->Get<Button>() || there->GetTransform().IsBelow(target) ||
        target.IsBelow(there->GetTransform()))
        return 0;
    const Rect button = RectTransform::Of(&there->GetTransform())->GetRect();
    return button.width * button.height;
}

void CGoToArrow::Set(const RectTransform& target, EtutorialArrowRotation direction, float offset) {
    OnReset();
    const EtutorialArrowRotation opposite = OppositeOf(direction);
    // Changes sides only if that covers strictly less, so the requested side wins a tie, such as 0
    // against 0.
    if (HiddenFrom(target, opposite, offset) < HiddenFrom(target, direction, offset))
        direction = opposite;
    SetPosition(target, direction, offset);
    SetDirection(direction);
    pointed = &target;
    // Kept for OnLateUpdate, which measures from here how far the target has moved.
    pointedPosition = target.WorldCenter();
    // Set after OnReset, which has just marked the arrow as available.
    isAvailable = isLeaving = false;
    tweener->Tween();
    CanvasGroup* group = CachedCanvasGroup();
    showSequence = Sequence();
    showSequence.Append(Tweens::Fade(group, 1, fadeTime))
        .Wait(duration)
        .Append(Tweens::Fade(group, 0, fadeTime))
        .Call(Bind<&CGoToArrow::OnReset>(this))
        .RealTime();
}

void CGoToArrow::OnLateUpdate() {
    if (isAvailable || isLeaving)
        return;
    // The tolerated movement is half the arrow's width in pixels: width 80 at scale 2 allows less
    // than 80.
    const float reach = CachedRectTransform()->GetRect().width / 2 * Canvas::Of(*this)->ScaleFactor();
    if (pointed && pointed->GetObject().IsActiveInTree() && Distance(pointed->WorldCenter(), pointedPosition) < reach)
        return;
    // Also keeps the next frames from starting this fade again.
    isLeaving = true; // the player has scrolled or left the page
    // Otherwise the old sequence would go on fading the same group and call OnReset at its own
    // time.
    showSequence.Kill();
    showSequence = Sequence();
    showSequence.Append(Tweens::Fade(CachedCanvasGroup(), 0, fadeTime / 2))
        .Call(Bind<&CGoToArrow::OnReset>(this))
        .RealTime();
}

void CGoToArrow::SetPosition(const RectTransform& target, EtutorialArrowRotation direction, float offset) {
    // None keeps the offset of the previous call.
    if (direction != EtutorialArrowRotation::None)
        offsetVector = ArrowOf(direction).side * offset;
    const Vec3 center = target.WorldCenter();
    // The offset is added after the conversion to the parent's space, so it needs no scale factor
    // here, unlike in HiddenFrom.
    const Vec2 position = CachedRectTransform()->ParentRect()->ToLocal(Vec2{center.x, center.y}) + offsetVector;
    GetTransform().SetLocalPosition({position.x, position.y, 0});
}

void CGoToArrow::SetDirection(EtutorialArrowRotation direction) {
    // None leaves the arrow turned as it was.
    if (direction != EtutorialArrowRotation::None)
        arrowHolder->SetLocalEuler({0, 0, ArrowOf(direction).turn});
}

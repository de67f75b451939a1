/*
 * Begin stores the original position and jumps to the start offset. Run and Reset rely on that
 * stored position.
 */
#include "ui/widgets/CMoveTween.h"
#include "platform/animation/Tweens.h"

DESCRIBE(CMoveTween, SimpleTween)
    FIELDS(startPositionOffset, endPositionOffset, ease)
END

void CMoveTween::Begin() {
    // Another Begin before Reset would take a shifted position as the original.
    originalLocalPosition = Target().GetTransform().LocalPosition();
    Target().GetTransform().SetLocalPosition(originalLocalPosition + startPositionOffset);
}
::Tween CMoveTween::Run() {
    return Tweens::Move(&Target().GetTransform(), originalLocalPosition + endPositionOffset, TimeSeconds()).Ease(ease);
}
void CMoveTween::Reset() { Target().GetTransform().SetLocalPosition(originalLocalPosition); }

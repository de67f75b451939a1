/*
 * Begin stores the rotation and replaces it with startRotation, which is not an offset. Reset
 * restores the stored one, so it needs an earlier Begin.
 */
#include "ui/widgets/CRotateTween.h"
#include "platform/animation/Tweens.h"

DESCRIBE(CRotateTween, SimpleTween)
    FIELDS(startRotation, endRotation)
END

void CRotateTween::Begin() {
    originalLocalRotation = Target().GetTransform().LocalRotation();
    Target().GetTransform().SetLocalEuler(startRotation);
}
::Tween CRotateTween::Run() { return Tweens::Rotate(&Target().GetTransform(), endRotation, TimeSeconds()); }
void CRotateTween::Reset() { Target().GetTransform().SetLocalRotation(originalLocalRotation); }

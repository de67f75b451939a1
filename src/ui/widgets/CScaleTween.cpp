#include "ui/widgets/CScaleTween.h"
#include "platform/animation/Tweens.h"

DESCRIBE(CScaleTween, SimpleTween)
    FIELDS(startScale, endScale, ease)
END

void CScaleTween::Begin() {
    originalLocalScale = Target().GetTransform().LocalScale();
    Target().GetTransform().SetLocalScale(startScale);
}
::Tween CScaleTween::Run() { return Tweens::Scale(&Target().GetTransform(), endScale, TimeSeconds()).Ease(ease); }
void CScaleTween::Reset() { Target().GetTransform().SetLocalScale(originalLocalScale); }

/*
 * Tints the image from a start colour to an end colour and can restore the colour it had before;
 * without an image it does nothing.
 */
#include "ui/widgets/CColorTween.h"
#include "platform/animation/Tweens.h"
#include "platform/ui/Image.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CColorTween, SimpleTween)
    FIELDS(startColor, endColor, ease)
END

void CColorTween::Init(CTweener& owner) {
    SimpleTween::Init(owner);
    tweenerImage = Target().Get<Image>();
}

void CColorTween::SetColor(const Color& color) {
    if (tweenerImage)
        tweenerImage->SetColor(color);
}

void CColorTween::Begin() {
    // Must be read before the start colour overwrites it, because Reset restores it.
    if (tweenerImage)
        originalColor = tweenerImage->GetColor();
    SetColor(startColor);
}
::Tween CColorTween::Run() {
    return tweenerImage ? Tweens::Tint(tweenerImage.Get(), endColor, TimeSeconds()).Ease(ease) : ::Tween();
}
void CColorTween::Reset() { SetColor(originalColor); }

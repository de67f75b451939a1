#pragma once
#include "ui/widgets/SimpleTween.h"

class Image;

// Animates the colour of the image on its object.
class CColorTween final : public SimpleTween {
    DESCRIBED(CColorTween)

public:
    void Reset() override;
    void Init(CTweener& owner) override;
    void SetColor(const Color& color);

protected:
    void Begin() override;
    ::Tween Run() override;

private:
    // authored
    Color startColor;
    Color endColor;
    EaseKind ease = EaseKind::Linear;

    Ref<Image> tweenerImage;
    Color originalColor;
};

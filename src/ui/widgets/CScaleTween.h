#pragma once
#include "ui/widgets/SimpleTween.h"

// Scales its object.
class CScaleTween final : public SimpleTween {
    DESCRIBED(CScaleTween)

public:
    void Reset() override;

protected:
    void Begin() override;
    ::Tween Run() override;

private:
    // authored
    Vec3 startScale{1, 1, 1};
    Vec3 endScale{1, 1, 1};
    EaseKind ease = EaseKind::Linear;

    Vec3 originalLocalScale{1, 1, 1};
};

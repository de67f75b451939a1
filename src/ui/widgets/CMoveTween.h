#pragma once
#include "ui/widgets/SimpleTween.h"

// Moves its object. Start and end are relative to its original position.
class CMoveTween final : public SimpleTween {
    DESCRIBED(CMoveTween)

public:
    void Reset() override;

protected:
    void Begin() override;
    ::Tween Run() override;

private:
    // authored
    Vec3 startPositionOffset;
    Vec3 endPositionOffset;
    EaseKind ease = EaseKind::Linear;

    Vec3 originalLocalPosition;
};

#pragma once
#include "ui/widgets/SimpleTween.h"

// Rotates its object in the shorter direction.
class CRotateTween final : public SimpleTween {
    DESCRIBED(CRotateTween)

public:
    void Reset() override;

protected:
    void Begin() override;
    ::Tween Run() override;

private:
    // authored
    Vec3 startRotation; // degrees
    Vec3 endRotation;

    Quat originalLocalRotation;
};

#pragma once
#include "engine/CExtendedBehaviourBase.h"

// Rotates its object continuously.
class CSimpleRotator final : public CExtendedBehaviourBase {
    DESCRIBED(CSimpleRotator)

protected:
    void OnUpdate() override;

private:
    // authored
    float speed = 50; // degrees per second
    Vec3 axis{0, 1, 0};
};

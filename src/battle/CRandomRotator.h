#pragma once
#include "engine/CExtendedBehaviourBase.h"

// Rotates its object around all axes, starting at a random rotation.
class CRandomRotator final : public CExtendedBehaviourBase {
    DESCRIBED(CRandomRotator)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    float speed = 50; // authored, degrees per second
};

#pragma once
#include "engine/CExtendedBehaviourBase.h"

// Tumbles its object, from a different side each time.
class CRandomRotator final : public CExtendedBehaviourBase {
    DESCRIBED(CRandomRotator)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    float speed = 50; // authored, degrees per second
};

#pragma once
#include "engine/CExtendedBehaviour.h"

// Spinning blades around the hero. His own rotation doesn't turn them.
class CPlayerBlades final : public CExtendedBehaviour {
    DESCRIBED(CPlayerBlades)

public:
    static constexpr float ROTATION_SPEED = 300; // degrees a second

    void UseBlades(bool state) { GetObject().SetActive(state); }
    void Fold(); // shortly before they are deactivated

protected:
    void OnLateUpdate() override;

private:
    Quat rotation;
};

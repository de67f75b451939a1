#pragma once
#include "engine/CExtendedBehaviour.h"

// The wheels round the hero. They turn by themselves, however he turns.
class CPlayerBlades final : public CExtendedBehaviour {
    DESCRIBED(CPlayerBlades)

public:
    static constexpr float ROTATION_SPEED = 300; // degrees a second

    void UseBlades(bool state) { GetObject().SetActive(state); }

protected:
    void OnLateUpdate() override;

private:
    Quat rotation;
};

#pragma once
#include "battle/CGameController.h"

// A battle without enemies, to try out steering, camera and markers.
class CSteering final : public CGameController {
    DESCRIBED(CSteering)

protected:
    void Init() override;
    void OnPause(bool) override {}
};

#pragma once
#include "battle/CGameController.h"

// A battle without fighters: only what steers, follows and shows.
class CSteering final : public CGameController {
    DESCRIBED(CSteering)

protected:
    void Init() override;
    void OnPause(bool) override {}
};

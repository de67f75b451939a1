#pragma once
#include "battle/CGameController.h"

// A battle without enemies, to try out steering, camera and markers.
class CSteering final : public CGameController {
    DESCRIBED(CSteering)

public:
    std::string DescribeRoom() const override { return ""; } // there is no run

protected:
    void Init() override;
    void OnPause(bool) override {}
};

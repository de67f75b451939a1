#pragma once
#include "battle/CLevelController.h"

// A level for trying things out: all rooms have the same type.
class CTrialLevel final : public CLevelController {
    DESCRIBED(CTrialLevel)

public:
    ERoomType GetRoomTypeAt(int) override { return type; }

private:
    ERoomType type = ERoomType::Fight; // authored
};

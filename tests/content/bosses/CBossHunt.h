#pragma once
#include "battle/CLevelController.h"

// A chapter in which every door leads to a boss.
class CBossHunt final : public CLevelController {
    DESCRIBED(CBossHunt)

public:
    static constexpr int firstRound = 19; // from the next one on all bosses may come

    void Init() override;
    ERoomType GetRoomTypeAt(int round) override;
};

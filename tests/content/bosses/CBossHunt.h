#pragma once
#include "battle/CLevelController.h"

// A chapter that begins before a boss, and in which every door leads to another. It tells how each fight went.
class CBossHunt final : public CLevelController {
    DESCRIBED(CBossHunt)

public:
    void Init() override;
    ERoomType GetRoomTypeAt(int round) override;

private:
    int firstRound = 20; // authored; from here on all bosses may come

    void OnFightBegins(CRoomControllerBase*);
    void OnFightEnds(CRoomControllerBase* room, bool);

    float begun = 0, healthThen = 0;
};

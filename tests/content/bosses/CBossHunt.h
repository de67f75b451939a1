#pragma once
#include "battle/CLevelController.h"

// A chapter in which every door leads to a boss, the first one by itself, to him who was wished for. It tells how each
// fight went.
class CBossHunt final : public CLevelController {
    DESCRIBED(CBossHunt)

public:
    void Init() override;
    ERoomType GetRoomTypeAt(int round) override;

private:
    int firstRound = 19; // authored; from the next one on all bosses may come

    void TakeWish() const;
    Routine LeadOn();
    void OnFightBegins(CRoomControllerBase*);
    void OnFightEnds(CRoomControllerBase* room, bool);

    float begun = 0, healthThen = 0;
};

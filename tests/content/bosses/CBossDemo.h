#pragma once
#include "battle/CLevelController.h"

// A chapter in which every door leads to a boss. The first door opens by itself, to the requested boss. Prints how each
// fight went.
class CBossDemo final : public CLevelController {
    DESCRIBED(CBossDemo)

public:
    void Init() override;
    ERoomType GetRoomTypeAt(int round) override;

private:
    int firstRound = 19; // authored; all bosses can appear in later rounds

    void ChooseRequestedBoss() const;
    Routine OpenFirstDoor();
    void OnFightBegins(CRoomControllerBase*);
    void OnFightEnds(CRoomControllerBase* room, bool);

    float startTime = 0, startHealth = 0;
};

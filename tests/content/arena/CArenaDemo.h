#pragma once
#include "engine/CExtendedBehaviour.h"

// The arena of a player in mid-season, whose last one has earned him something.
class CArenaDemo final : public CExtendedBehaviour {
    DESCRIBED(CArenaDemo)

public:
    void Open();          // once the server stands
    void button_Win();    // the next event that he may still play
    void button_Day();    // a day goes by
    void button_Season(); // ends in a minute
    void button_Close();  // the server closes the arena, or opens it again

private:
    Routine OpenPage();
};

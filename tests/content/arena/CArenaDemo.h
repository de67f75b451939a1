#pragma once
#include "engine/CExtendedBehaviour.h"

// The arena in mid-season, with a reward from the last season.
class CArenaDemo final : public CExtendedBehaviour {
    DESCRIBED(CArenaDemo)

public:
    void Open();          // when the server is ready
    void button_Win();    // the next event that can still be played
    void button_Day();    // skips a day
    void button_Season(); // the season ends in a minute
    void button_Close();  // the server closes the arena, or opens it again

private:
    Routine OpenPage();
};

#pragma once
#include "engine/CExtendedBehaviour.h"

// The main menu of a player who can claim something on every page. The buttons open these pages and let time pass.
class CRewardsDemo final : public CExtendedBehaviour {
    DESCRIBED(CRewardsDemo)

public:
    void Open(); // when the server is ready
    void button_Page(int page);
    void button_Day();            // skips a day
    void button_Fight(int kills); // kills that count for the season
    void button_Season();         // the season ends in two and a half minutes
};

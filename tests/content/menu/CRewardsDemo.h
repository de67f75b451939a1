#pragma once
#include "engine/CExtendedBehaviour.h"

// The evening of a player to whom every page of the main menu owes something. Its buttons open the pages, and let
// time pass.
class CRewardsDemo final : public CExtendedBehaviour {
    DESCRIBED(CRewardsDemo)

public:
    void Lay(); // once the server stands
    void button_Page(int page);
    void button_Day();            // a day goes by
    void button_Fight(int kills); // they count for the season
    void button_Season();         // the season ends in two and a half minutes
};

/*
 * Fills the journey with twelve rewards in order and sets the last one apart from them, then
 * supplies the base class's lookup by index.
 */
#include "data/CConfigStaticTreasureJourney.h"
#include "data/Rows.h"

CConfigStaticTreasureJourney::CConfigStaticTreasureJourney() {
    using enum ERewardId;
    // The one free step; the eleven in the loop and the final reward aren't free.
    AddReward({TreasureJourney1, true});
    for (ERewardId step :
         {TreasureJourney2, TreasureJourney3, TreasureJourney4, TreasureJourney5, TreasureJourney6, TreasureJourney7,
          TreasureJourney8, TreasureJourney9, TreasureJourney10, TreasureJourney11, TreasureJourney12})
        AddReward({step, false});
    SetFinalReward({TreasureJourneyLast, false});
}

const CConfigStaticTreasureJourneyBase::CTreasureJourneyReward*
CConfigStaticTreasureJourneyBase::GetRewardAt(int index) const {
    return EntryOrNone("Treasure journey", Rewards, index);
}

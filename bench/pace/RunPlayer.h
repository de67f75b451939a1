#pragma once
#include "net/hits/CEndBattleRequest.h"

class CInitialPlayerInfo;
class CLocalUserInfo;

struct SPlayedRun {
    CEndBattleRequest result;
    std::string end; // the boss or room that the hero reached
};

namespace RunPlayer {
// Lets a bot play a run. `reaction`: seconds between seeing and acting.
SPlayedRun Play(const CLocalUserInfo& account, std::shared_ptr<CInitialPlayerInfo> run, float reaction);

// Estimates the result of a run in a chapter without playing it. `gear`: share of the gear that the chapter recommends.
SPlayedRun Estimate(const CInitialPlayerInfo& run, float gear);
} // namespace RunPlayer

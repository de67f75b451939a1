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
} // namespace RunPlayer

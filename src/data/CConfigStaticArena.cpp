/*
 * Defines the leagues with their chapters, the events and the season rewards by passing rows to
 * the base class. Leagues, events and rewards go to separate containers, linked only by their ids.
 */
#include "data/CConfigStaticArena.h"
#include "data/ids/EChapterId.h"

CConfigStaticArena::CConfigStaticArena() {
    using enum EChapterId;
    SetRewards();

    AddLeaderboardLeague({{Chapter3, Chapter4}, EArenaLeague::League1, 2});
    AddLeaderboardLeague({{Chapter5, Chapter6}, EArenaLeague::League2, 2});
    AddLeaderboardLeague({{Chapter7, Chapter8}, EArenaLeague::League3, 3});
    AddLeaderboardLeague({{Chapter9, Chapter10, Chapter11, Chapter12}, EArenaLeague::League4, 3});

    // Up to 4 runs a day for 6 energy each, with 3 trophies for a complete run.
    AddEvent({EArenaEvent::ShortJourney, 4, 6, 3, EArenaEventDifficulty::Easy, 50, true});
    AddEvent({EArenaEvent::SuddenDeath, 1, 12, 7, EArenaEventDifficulty::Medium, 50, false});
    AddEvent({EArenaEvent::TimeLimited, 1, 12, 8, EArenaEventDifficulty::Medium, 50, false});

    AddEventsToLeague(EArenaLeague::League1, {EArenaEvent::ShortJourney, EArenaEvent::SuddenDeath});
    for (EArenaLeague league : {EArenaLeague::League2, EArenaLeague::League3, EArenaLeague::League4})
        AddEventsToLeague(league, {EArenaEvent::ShortJourney, EArenaEvent::SuddenDeath, EArenaEvent::TimeLimited});
}

void CConfigStaticArena::SetRewards() {
    for (int league = 1; league <= 4; league++) {
        auto id = static_cast<EArenaLeague>(league);
        // Needs reward ids in blocks of 100 per league: league 3 starts 200 after the first id.
        // Ten ranks use consecutive ids, and the eleventh id goes to the last reward.
        int reward = static_cast<int>(ERewardId::ArenaLeague1Reward1) + (league - 1) * 100;
        for (int64_t placement : {1, 2, 5, 10, 25, 50, 100, 250, 500, 1000})
            AddReward({id, static_cast<ERewardId>(reward++), placement, false});
        AddLastReward(id, static_cast<ERewardId>(reward));
    }
}

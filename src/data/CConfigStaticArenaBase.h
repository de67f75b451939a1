#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ERewardId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

// The arena: who meets in which league, what is played there, and what a season pays.
class CConfigStaticArenaBase {
public:
    INNER_ENUM(EArenaEventDifficulty, int32_t, None = 0, Easy = 1, Medium = 2, Hard = 3)

    struct CArenaEvent {
        EArenaEvent eventName;
        int maxEventsPerDay;
        int costEnergy;
        int trophyReward; // of a full run
        EArenaEventDifficulty difficulty;
        int probability; // its weight in the draw of a day's events
        bool dropAlways; // no draw leaves it out
    };
    struct CArenaReward {
        EArenaLeague league;
        ERewardId reward;
        int64_t finalPlacement; // the last place that still earns it
        bool isLast;            // for everybody below the ranked places
    };
    struct CLeaderboardLeague {
        std::vector<EChapterId> chapters;
        EArenaLeague leagueId;
        int numberGenerationEvents;
    };

    EArenaLeague GetLeagueByChapter(EChapterId chapter) const;
    const std::vector<CLeaderboardLeague>& GetAllActiveLeagues() const { return leaderboardsLeagues; }
    const std::vector<CArenaReward>* GetAllRewardsForLeague(EArenaLeague league) const;
    const CArenaEvent& GetEvent(EArenaEvent id) const;
    int GetTrophyPerEvent(EArenaEvent event) const;
    int GetPlayerTrophyRewardPerEvent(EArenaEvent arenaEvent, float fullShare) const;
    // The league's highest chapter that the player has reached.
    EChapterId GetMaxLeagueChapter(EArenaLeague leagueId, EChapterId maxReachedChapter) const;

    void AddLeaderboardLeague(CLeaderboardLeague league);
    void AddEvent(CArenaEvent arenaEvent);
    void AddEventsToLeague(EArenaLeague arenaLeague, std::vector<EArenaEvent> arenaEvent);
    void AddReward(CArenaReward newReward); // keeps the league's places in order
    void AddLastReward(EArenaLeague league, ERewardId id);

    OrderedMap<EArenaLeague, std::vector<CArenaReward>> rewards;
    std::vector<CLeaderboardLeague> leaderboardsLeagues;
    OrderedMap<EArenaEvent, CArenaEvent> arenaEvents;
    OrderedMap<EArenaLeague, std::vector<EArenaEvent>> leagueEvents;

private:
    OrderedMap<EChapterId, EArenaLeague> leaderboardsLeaguesByChapter;
};

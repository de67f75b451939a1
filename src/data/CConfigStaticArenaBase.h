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

    EArenaLeague GetLeagueByChapter(EChapterId pChapter) const;
    const std::vector<CLeaderboardLeague>& GetAllActiveLeagues() const { return leaderboardsLeagues; }
    const std::vector<CArenaReward>* GetAllRewardsForLeague(EArenaLeague pLeague) const;
    const CArenaEvent& GetEvent(EArenaEvent pId) const;
    int GetTrophyPerEvent(EArenaEvent pEvent) const;
    int GetPlayerTrophyRewardPerEvent(EArenaEvent pArenaEvent, float pFullShare) const;
    // The league's highest chapter that the player has reached.
    EChapterId GetMaxLeagueChapter(EArenaLeague pLeague, EChapterId maxReachedChapter) const;

    void AddLeaderboardLeague(CLeaderboardLeague pLeague);
    void AddEvent(CArenaEvent pArenaEvent);
    void AddEventsToLeague(EArenaLeague pArenaLeague, std::vector<EArenaEvent> pArenaEvent);
    void AddReward(CArenaReward pReward); // keeps the league's places in order
    void AddLastReward(EArenaLeague pLeague, ERewardId pId);

    OrderedMap<EArenaLeague, std::vector<CArenaReward>> rewards;
    std::vector<CLeaderboardLeague> leaderboardsLeagues;
    OrderedMap<EArenaEvent, CArenaEvent> arenaEvents;
    OrderedMap<EArenaLeague, std::vector<EArenaEvent>> leagueEvents;

private:
    OrderedMap<EChapterId, EArenaLeague> leaderboardsLeaguesByChapter;
};

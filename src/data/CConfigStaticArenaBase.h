#pragma once
#include "data/ids/EArenaEvent.h"
#include "data/ids/EArenaLeague.h"
#include "data/ids/ERewardId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

enum class EChapterId : int32_t;

// The arena: leagues, events and season rewards.
class CConfigStaticArenaBase {
public:
    INNER_ENUM(EArenaEventDifficulty, int32_t, None = 0, Easy = 1, Medium = 2, Hard = 3)

    struct CArenaEvent {
        EArenaEvent eventName;
        int maxEventsPerDay;
        int costEnergy;
        int trophyReward; // for a complete run
        EArenaEventDifficulty difficulty;
        int probability; // weight when the events of a day are rolled
        bool dropAlways; // part of every day
    };
    struct CArenaReward {
        EArenaLeague league;
        ERewardId reward;
        int64_t finalPlacement; // last rank that gets it
        bool isLast;            // for all players below the other ranks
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
    // The highest chapter of the league that the player has reached.
    EChapterId GetMaxLeagueChapter(EArenaLeague leagueId, EChapterId maxReachedChapter) const;

    void AddLeaderboardLeague(CLeaderboardLeague league);
    void AddEvent(CArenaEvent arenaEvent);
    void AddEventsToLeague(EArenaLeague arenaLeague, std::vector<EArenaEvent> arenaEvent);
    void AddReward(CArenaReward newReward); // keeps the rewards sorted by rank
    void AddLastReward(EArenaLeague league, ERewardId id);

    OrderedMap<EArenaLeague, std::vector<CArenaReward>> rewards;
    std::vector<CLeaderboardLeague> leaderboardsLeagues;
    OrderedMap<EArenaEvent, CArenaEvent> arenaEvents;
    OrderedMap<EArenaLeague, std::vector<EArenaEvent>> leagueEvents;

private:
    OrderedMap<EChapterId, EArenaLeague> leaderboardsLeaguesByChapter;
};

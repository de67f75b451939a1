/*
 * Stores the arena's rows and answers questions about them. The Add functions run while the table
 * is being built, and the getters only read. A missing row is handled in different ways: as a
 * logged error with None, as a null pointer or as an exception, depending on the function.
 */
#include "data/CConfigStaticArenaBase.h"
#include "data/CDebug.h"
#include "data/Rows.h"
#include "data/ids/EChapterId.h"
#include "platform/maths/Maths.h"
#include "platform/text/Format.h"
#include <algorithm>

EArenaLeague CConfigStaticArenaBase::GetLeagueByChapter(EChapterId chapter) const {
    if (const EArenaLeague* league = leaderboardsLeaguesByChapter.Find(chapter))
        return *league;
    CDebug::LogError(Format("Liga pro {0} nebyla nalezena.", chapter));
    return EArenaLeague::None;
}

const std::vector<CConfigStaticArenaBase::CArenaReward>*
CConfigStaticArenaBase::GetAllRewardsForLeague(EArenaLeague league) const {
    // Null if the league has no rewards.
    return rewards.Find(league);
}

const CConfigStaticArenaBase::CArenaEvent& CConfigStaticArenaBase::GetEvent(EArenaEvent id) const {
    return RowOf("Arena events", arenaEvents, id);
}

int CConfigStaticArenaBase::GetTrophyPerEvent(EArenaEvent event) const { return GetEvent(event).trophyReward; }

int CConfigStaticArenaBase::GetPlayerTrophyRewardPerEvent(EArenaEvent arenaEvent, float fullShare) const {
    // Rounds down, so an unfinished run never gets the full reward: half of 7 trophies are 3.
    return Floor(static_cast<float>(GetTrophyPerEvent(arenaEvent)) * fullShare);
}

EChapterId CConfigStaticArenaBase::GetMaxLeagueChapter(EArenaLeague leagueId, EChapterId maxReachedChapter) const {
    const auto* league = FindIn(leaderboardsLeagues, leagueId, &CLeaderboardLeague::leagueId);
    if (!league)
        throw KeyNotFound("Arena leagues has no row " + EnumName(leagueId));
    // Compares the chapters by their enum values, so these must ascend, with None below them. In a
    // league of chapters 9 to 12, a player who has reached chapter 10 gets 10; one at chapter 8
    // fails the requirement below.
    EChapterId highest = EChapterId::None;
    for (EChapterId chapter : league->chapters)
        if (chapter <= maxReachedChapter)
            highest = std::max(highest, chapter);
    Require(highest != EChapterId::None, "The player must have reached a chapter of the league");
    return highest;
}

void CConfigStaticArenaBase::AddLeaderboardLeague(CLeaderboardLeague league) {
    // Checked before anything is stored, so a duplicate leaves both containers unchanged.
    if (Contains(leaderboardsLeagues, league.leagueId, &CLeaderboardLeague::leagueId))
        throw DuplicateKey("Arena league is defined twice: " + EnumName(league.leagueId));
    for (EChapterId chapter : league.chapters)
        leaderboardsLeaguesByChapter.Add(chapter, league.leagueId);
    leaderboardsLeagues.push_back(std::move(league));
}

void CConfigStaticArenaBase::AddEvent(CArenaEvent arenaEvent) { arenaEvents.Add(arenaEvent.eventName, arenaEvent); }

void CConfigStaticArenaBase::AddEventsToLeague(EArenaLeague arenaLeague, std::vector<EArenaEvent> arenaEvent) {
    leagueEvents.Set(arenaLeague, std::move(arenaEvent));
}

void CConfigStaticArenaBase::AddReward(CArenaReward newReward) {
    std::vector<CArenaReward>& leagueRewards = RowOrNew(rewards, newReward.league);
    // Finds the first reward with a higher rank number, or the end if there is none. Equal ranks
    // therefore keep the order in which they were added.
    auto behind = std::ranges::find_if(
        leagueRewards, [&](const CArenaReward& reward) { return reward.finalPlacement > newReward.finalPlacement; });
    leagueRewards.insert(behind, newReward);
}

void CConfigStaticArenaBase::AddLastReward(EArenaLeague league, ERewardId id) {
    // The placement 0 isn't a rank and doesn't fit the sorting: a reward added later would land
    // behind this one. Call this after all AddReward calls for the league.
    RowOrNew(rewards, league).push_back({league, id, 0, true});
}

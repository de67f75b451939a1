#include "data/CConfigStaticArenaBase.h"
#include "data/CDebug.h"
#include "data/Rows.h"
#include "platform/maths/Maths.h"
#include "platform/text/Format.h"
#include <algorithm>

EArenaLeague CConfigStaticArenaBase::GetLeagueByChapter(EChapterId pChapter) const {
    if (const EArenaLeague* league = leaderboardsLeaguesByChapter.Find(pChapter))
        return *league;
    CDebug::LogError(Format("Liga pro {0} nebyla nalezena.", pChapter));
    return EArenaLeague::None;
}

const std::vector<CConfigStaticArenaBase::CArenaReward>*
CConfigStaticArenaBase::GetAllRewardsForLeague(EArenaLeague pLeague) const {
    return rewards.Find(pLeague);
}

const CConfigStaticArenaBase::CArenaEvent& CConfigStaticArenaBase::GetEvent(EArenaEvent pId) const {
    return RowOf("Arena events", arenaEvents, pId);
}

int CConfigStaticArenaBase::GetTrophyPerEvent(EArenaEvent pEvent) const { return GetEvent(pEvent).trophyReward; }

int CConfigStaticArenaBase::GetPlayerTrophyRewardPerEvent(EArenaEvent pArenaEvent, float pFullShare) const {
    return Floor(static_cast<float>(GetTrophyPerEvent(pArenaEvent)) * pFullShare);
}

EChapterId CConfigStaticArenaBase::GetMaxLeagueChapter(EArenaLeague pLeague, EChapterId maxReachedChapter) const {
    auto league = std::ranges::find(leaderboardsLeagues, pLeague, &CLeaderboardLeague::leagueId);
    if (league == leaderboardsLeagues.end())
        throw KeyNotFound("Arena leagues has no row " + EnumName(pLeague));
    EChapterId highest = EChapterId::None;
    for (EChapterId chapter : league->chapters)
        if (chapter <= maxReachedChapter)
            highest = std::max(highest, chapter);
    Require(highest != EChapterId::None, "The player must have reached a chapter of the league");
    return highest;
}

void CConfigStaticArenaBase::AddLeaderboardLeague(CLeaderboardLeague pLeague) {
    if (std::ranges::find(leaderboardsLeagues, pLeague.leagueId, &CLeaderboardLeague::leagueId) !=
        leaderboardsLeagues.end())
        throw DuplicateKey("Arena league stands already: " + EnumName(pLeague.leagueId));
    for (EChapterId chapter : pLeague.chapters)
        leaderboardsLeaguesByChapter.Add(chapter, pLeague.leagueId);
    leaderboardsLeagues.push_back(std::move(pLeague));
}

void CConfigStaticArenaBase::AddEvent(CArenaEvent pArenaEvent) { arenaEvents.Add(pArenaEvent.eventName, pArenaEvent); }

void CConfigStaticArenaBase::AddEventsToLeague(EArenaLeague pArenaLeague, std::vector<EArenaEvent> pArenaEvent) {
    leagueEvents.Set(pArenaLeague, std::move(pArenaEvent));
}

void CConfigStaticArenaBase::AddReward(CArenaReward pReward) {
    std::vector<CArenaReward>& places = RowOrNew(rewards, pReward.league);
    auto behind = std::ranges::find_if(
        places, [&](const CArenaReward& reward) { return reward.finalPlacement > pReward.finalPlacement; });
    places.insert(behind, pReward);
}

void CConfigStaticArenaBase::AddLastReward(EArenaLeague pLeague, ERewardId pId) {
    RowOrNew(rewards, pLeague).push_back({pLeague, pId, 0, true});
}

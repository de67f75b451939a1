/*
 * Answers the map's questions about chapters: what a battle costs, where it is played, which
 * chapter comes next, which reward waits and how far the bar is filled. The functions work from
 * the account, the config and their arguments and keep no state of their own.
 */
#include "menus/map/MapRules.h"
#include "account/CLocalUserInfo.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticRewards.h"
#include "menus/rewards/CRewardClaims.h"
#include "platform/maths/Maths.h"

int MapRules::EnergyFor(bool isHeroMode, EArenaEvent event) {
    if (isHeroMode)
        return CConfigStaticBasicValues::ENERGY_COST_PER_GAME_IN_HERO_MODE;
    if (event == EArenaEvent::Standard)
        return CConfigStaticBasicValues::costEnergyPerGame;
    return CConfigGameValues::arena().GetEvent(event).costEnergy;
}

EChapterId MapRules::ChapterFor(EArenaEvent event, EArenaLeague league) {
    const CLocalUserInfo& account = Account();
    if (event != EArenaEvent::Standard)
        return CConfigGameValues::arena().GetMaxLeagueChapter(league, account.MaxReachedChapter());
    const EChapterId selected = account.playerProgress.selectedChapter;
    // A selected id that the config doesn't know falls back to the highest chapter reached.
    return CConfigGameValues::chapters()[selected] ? selected : account.playerProgress.MaxChapter;
}

bool MapRules::OffersHeroBattle(EChapterId selected, EChapterId highest) {
    return static_cast<int>(highest) - static_cast<int>(selected) >= chaptersToHeroBattle;
}

std::optional<EChapterId> MapRules::Neighbour(EChapterId shown, bool up) {
    const auto& chapters = CConfigGameValues::chapters();
    // ComingSoon is a page after the last chapter and not an entry of the ordered list, so the
    // steps to and from it are handled separately.
    if (shown == EChapterId::ComingSoon)
        return up ? std::nullopt : std::optional(chapters.orderedChapters.back()->id);
    const auto* next = up ? chapters.GetNextChapter(shown) : chapters.GetPreviousChapter(shown);
    if (!next)
        return up ? std::optional(EChapterId::ComingSoon) : std::nullopt;
    // The tutorial chapter counts as the end of the list, so it is never offered as a neighbour.
    return next->id == EChapterId::Tutorial ? std::nullopt : std::optional(next->id);
}

// Goes through the chapter's rewards in their stored order and returns the level of the first one
// that is reached, of the requested kind, and neither claimed nor being claimed. The result is -1
// if there is none.
static int FirstUnclaimed(EChapterId chapter, bool inHeroMode, bool onlyCrates) {
    const CLocalUserInfo& account = Account();
    const auto* rewards = CConfigGameValues::rewards().GetAllRewardsForChapter(chapter);
    if (rewards)
        for (const auto& [id, reward] : *rewards)
            if (reward.IsForHeroMode == inHeroMode && !account.HasClaimedReward(id) &&
                !CRewardClaims::IsUnderWay({CRewardClaims::EKind::Room, static_cast<int>(id)}) &&
                (!onlyCrates || reward.crate != ERewardId::None) &&
                CAccountRules::IsReached(reward,
                                         {account.playerProgress.MaxChapter, account.playerProgress.LevelsInChapter},
                                         account.heroLevels[chapter]))
                return reward.Level;
    return -1;
}

int MapRules::UnclaimedRoom(EChapterId chapter, bool onlyCrates) { return FirstUnclaimed(chapter, false, onlyCrates); }
int MapRules::UnclaimedHeroLevel(EChapterId chapter, bool onlyCrates) {
    return FirstUnclaimed(chapter, true, onlyCrates);
}

float MapRules::SRooms::FillAt(int room) const {
    const float part = all > 0 ? static_cast<float>(room) / static_cast<float>(all) : 0;
    // Keeps small differences visible: 1 of 50 rooms is 0.02 but shows as 0.06, and 49 of 50 stops
    // at 0.94. Only no rooms or all rooms look empty or full.
    return part <= 0 || part >= 1 ? Clamp01(part) : std::clamp(part, 0.06f, 0.94f);
}

MapRules::SRooms MapRules::RoomsOf(EChapterId chapter, const CLocalInfoPlayerProgress& progress, int roomsPerPoint) {
    const auto* rules = CConfigGameValues::chapters()[chapter];
    const auto* mode = rules ? (*rules)[EArenaEvent::Standard] : nullptr;
    if (!mode)
        return {};
    SRooms rooms{.all = mode->roomsCount};
    if (chapter == progress.MaxChapter)
        rooms.cleared = progress.LevelsInChapter;
    else if (chapter < progress.MaxChapter)
        rooms.cleared = rooms.all;
    // The end of the bar gets no point: 50 rooms at 10 per point give 4, and 10 rooms give none.
    rooms.points = roomsPerPoint > 0 ? std::max(rooms.all / roomsPerPoint - 1, 0) : 0;
    return rooms;
}

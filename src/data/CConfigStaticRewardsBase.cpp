/*
 * Fills and searches the reward tables of a derived config. The registration calls first build a
 * CRewardForProgress through Currency, Item or Crate, then store it under its id, either in the
 * player level table or, through AddMilestone, in the map of a chapter. Lookups by level or room
 * scan these tables with FirstOf and return a pointer into them, or null. Order matters for
 * crates: a crate has to be in allRewards before a level or milestone refers to it, because its
 * look is copied at that moment.
 */
#include "data/CConfigStaticRewardsBase.h"
#include "data/Rows.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <stdexcept>

CConfigStaticRewardsBase::CRewardDataBase::CRewardDataBase(ERewardId rewardId, ERewardVisualId visual)
    : rewardVisual(visual), rewardId(rewardId) {}

// The bases are built before the members, and the members follow the order of the header, not of
// this list. Inside the parentheses champions and boosters mean the parameters, so the vectors are
// moved from the arguments into the fields of the same name.
CConfigStaticRewardsBase::CRewardConstant::CRewardConstant(ERewardId rewardId, const SRewardCurrencies& currencies,
                                                           ERewardVisualId visual, Items guaranteedItems,
                                                           std::vector<EChampionId> champions, Boosters boosters)
    : CRewardDataBase(rewardId, visual), SRewardCurrencies(currencies), champions(std::move(champions)),
      boosters(std::move(boosters)), guarantedItems(std::move(guaranteedItems)) {}

CConfigStaticRewardsBase::CRewardChapterBased::CRewardChapterBased(ERewardId rewardId, float globalModificator,
                                                                   int totalItems, ERewardVisualId visual,
                                                                   EItemType itemType, Boosters boosters)
    : CRewardDataBase(rewardId, visual), globalModificator(globalModificator), totalItems(totalItems),
      itemType(itemType), boosters(std::move(boosters)) {}

CConfigStaticRewardsBase::CRewardForProgress::CRewardForProgress(int level, const SRewardCurrencies& currencies,
                                                                 ERewardVisualId visual, Items guaranteedItems,
                                                                 ERewardId crate, Boosters boosters)
    : SRewardCurrencies(currencies), rewardVisual(visual), boosters(std::move(boosters)), crate(crate),
      guarantedItems(std::move(guaranteedItems)), Level(level) {}

// The common part arrives complete from Currency, Item or Crate and is moved in; the chapter and
// the mode are added here.
CConfigStaticRewardsBase::CRewardForChapterMilestone::CRewardForChapterMilestone(EChapterId chapter,
                                                                                 CRewardForProgress reward,
                                                                                 bool heroMode)
    : CRewardForProgress(std::move(reward)), Chapter(chapter), IsForHeroMode(heroMode) {}

int CConfigStaticRewardsBase::CRewardsInChapter::GetMinCards() const {
    // Compares the lower ends of four ranges: with minimums of common 8, uncommon 4, rare 2 and
    // epic 1 the result is 1. The legendary, mythic and transcendent ranges take no part in it.
    return std::min({commonCards.min, rareCards.min, epicCards.min, uncommonCards.min});
}

int CConfigStaticRewardsBase::CRewardsInChapter::GetMaxCards() const {
    // With maximums of common 20, uncommon 10, rare 5 and epic 2 the result is 20. It need not
    // come from the same rarity as the minimum.
    return std::max({commonCards.max, rareCards.max, epicCards.max, uncommonCards.max});
}

const CConfigStaticRewardsBase::CRewardDataBase& CConfigStaticRewardsBase::operator[](ERewardId id) const {
    // RowOf yields the owning pointer of the row, and the star turns it into the reward itself.
    // Ownership stays in allRewards, so the reference must not be kept longer than the config.
    return *RowOf("Rewards", allRewards, id);
}

const CConfigStaticRewardsBase::CRewardsInChapter& CConfigStaticRewardsBase::operator[](EChapterId chapter) const {
    return RowOf("Rewards in chapters", rewardsInChapter, chapter);
}

// The tables are keyed by reward id, while callers know a level or a room, so this walks the
// entries and stops at the first one that passes the test. If two entries match, the later one in
// iteration order is not returned.
template <class Map, class Test> static const typename Map::Entry* FirstOf(const Map& rewards, Test test) {
    // The loop variable has to be a reference: its address is returned, and the address of a copy
    // would point to a variable that no longer exists.
    for (const auto& entry : rewards)
        if (test(entry.value))
            return &entry;
    return nullptr;
}

const CConfigStaticRewardsBase::PlayerLevels::Entry*
CConfigStaticRewardsBase::GetRewardForPlayerLevel(int level) const {
    // The level must match exactly: with rewards at 5 and 10, level 7 gives null and not the
    // reward for 5.
    return FirstOf(rewardsForPlayerLevel, [=](auto& reward) { return reward.Level == level; });
}

const CConfigStaticRewardsBase::Milestones::Entry*
CConfigStaticRewardsBase::FindMilestone(EChapterId chapter, int level, bool heroMode) const {
    const Milestones* milestones = GetAllRewardsForChapter(chapter);
    // A chapter without milestones has no map to search, so this check has to come before the
    // dereference. Callers get the same null as for a level without a reward.
    if (!milestones)
        return nullptr;
    // Both modes share the chapter's map, so the level alone is not enough. With a standard reward
    // for room 10 and a hero reward for level 10, heroMode decides which of the two is returned.
    return FirstOf(*milestones,
                   [=](auto& reward) { return reward.IsForHeroMode == heroMode && reward.Level == level; });
}

const CConfigStaticRewardsBase::Milestones::Entry*
CConfigStaticRewardsBase::GetRewardForChapterMilestone(EChapterId chapter, int room) const {
    return FindMilestone(chapter, room, false);
}

const CConfigStaticRewardsBase::Milestones::Entry*
CConfigStaticRewardsBase::GetRewardForChapterHeroLevel(EChapterId chapter, int level) const {
    return FindMilestone(chapter, level, true);
}

const CConfigStaticRewardsBase::Milestones*
CConfigStaticRewardsBase::GetAllRewardsForChapter(EChapterId chapter) const {
    return rewardsForChapterMilestones.Find(chapter);
}

const CConfigStaticRewardsBase::DropChances&
CConfigStaticRewardsBase::GetDropChancesPerChapter(EChapterId chapter) const {
    // Unlike in the milestone lookup, a missing chapter is an error here: a returned reference
    // cannot express "none", so KeyNotFound is thrown with the chapter in its message.
    if (const DropChances* chances = dropChancesPerChapter.Find(chapter))
        return *chances;
    throw KeyNotFound(Format("Pro chapter {0} nejsou definovana drop data", chapter));
}

void CConfigStaticRewardsBase::AddReward(std::unique_ptr<CRewardDataBase> reward) {
    // The id is read before the move, because the evaluation order of the arguments of Add is not
    // fixed and the pointer could already be empty. Taking it from the reward also keeps the key
    // equal to rewardId. The reward must not be null.
    ERewardId id = reward->rewardId;
    allRewards.Add(id, std::move(reward));
}

CConfigStaticRewardsBase::CRewardForProgress
CConfigStaticRewardsBase::Currency(int level, const SRewardCurrencies& currencies, Boosters boosters) const {
    return {level, currencies, ERewardVisualId::None, {}, ERewardId::None, std::move(boosters)};
}

CConfigStaticRewardsBase::CRewardForProgress CConfigStaticRewardsBase::Item(int level, EItemId item, int itemCount,
                                                                            Boosters boosters) const {
    // The empty braces for the currencies set the five amounts to zero. An itemCount of 3 makes
    // one list entry with count 3, not three entries.
    return {level, {}, ERewardVisualId::None, {{item, itemCount}}, ERewardId::None, std::move(boosters)};
}

CConfigStaticRewardsBase::CRewardForProgress CConfigStaticRewardsBase::Crate(int level, ERewardId crate,
                                                                             Boosters boosters) const {
    // The look is copied from the crate's own row, so that row has to be registered before. A
    // later change of the row would not reach this reward. Of the crate itself just the id is
    // kept, not the content.
    return {level, {}, (*this)[crate].rewardVisual, {}, crate, std::move(boosters)};
}

void CConfigStaticRewardsBase::AddMilestone(ERewardForRoom id, EChapterId chapter, CRewardForProgress reward,
                                            bool heroMode) {
    // Standard and hero rewards of a chapter go into one map, so an id stands for one reward
    // across both modes. In another chapter the same id is a separate key.
    RowOrNew(rewardsForChapterMilestones, chapter).Add(id, {chapter, std::move(reward), heroMode});
}

void CConfigStaticRewardsBase::AddRewardCurrencyForPlayerLevel(ERewardForLevel id, int level,
                                                               const SRewardCurrencies& currencies, Boosters boosters) {
    rewardsForPlayerLevel.Add(id, Currency(level, currencies, std::move(boosters)));
}

void CConfigStaticRewardsBase::AddRewardForPlayerLevel(ERewardForLevel id, int level, EItemId item, int itemCount,
                                                       Boosters boosters) {
    rewardsForPlayerLevel.Add(id, Item(level, item, itemCount, std::move(boosters)));
}

void CConfigStaticRewardsBase::AddRewardCrateForPlayerLevel(ERewardForLevel id, int level, ERewardId crate,
                                                            Boosters boosters) {
    rewardsForPlayerLevel.Add(id, Crate(level, crate, std::move(boosters)));
}

void CConfigStaticRewardsBase::AddRewardCurrencyForChapterMilestone(ERewardForRoom id, EChapterId chapter, int room,
                                                                    const SRewardCurrencies& currencies,
                                                                    Boosters boosters) {
    // The room is stored in Level, the same field that holds the hero level in the other mode. The
    // final false is what keeps GetRewardForChapterHeroLevel from finding this reward.
    AddMilestone(id, chapter, Currency(room, currencies, std::move(boosters)), false);
}

void CConfigStaticRewardsBase::AddRewardForChapterMilestone(ERewardForRoom id, EChapterId chapter, int room,
                                                            EItemId item, int itemCount, Boosters boosters) {
    AddMilestone(id, chapter, Item(room, item, itemCount, std::move(boosters)), false);
}

void CConfigStaticRewardsBase::AddRewardCrateForChapterMilestone(ERewardForRoom id, EChapterId chapter, int room,
                                                                 ERewardId crate, Boosters boosters) {
    AddMilestone(id, chapter, Crate(room, crate, std::move(boosters)), false);
}

void CConfigStaticRewardsBase::AddRewardCurrencyForChapterHeroLevel(ERewardForRoom id, EChapterId chapter, int level,
                                                                    const SRewardCurrencies& currencies,
                                                                    Boosters boosters) {
    // The final true makes GetRewardForChapterMilestone skip this reward, even when a room has the
    // same number as the level.
    AddMilestone(id, chapter, Currency(level, currencies, std::move(boosters)), true);
}

void CConfigStaticRewardsBase::AddRewardCrateForChapterHeroLevel(ERewardForRoom id, EChapterId chapter, int level,
                                                                 ERewardId crate) {
    AddMilestone(id, chapter, Crate(level, crate, {}), true);
}

void CConfigStaticRewardsBase::AddDropChancesPerChapter(EChapterId chapter, float common, float uncommon, float rare,
                                                        float epic, float legendary, float mythic, float transcendent) {
    // The rows run from common to transcendent, in the order of the parameters. The values are
    // weights and need not add up to 1 or 100: with 60, 30, 10 and zeros for the rest, the third
    // rarity has 10 parts of 100, which is 10 percent.
    dropChancesPerChapter.Set(chapter, {{{ERarity::Common, common},
                                         {ERarity::Uncommon, uncommon},
                                         {ERarity::Rare, rare},
                                         {ERarity::Epic, epic},
                                         {ERarity::Legendary, legendary},
                                         {ERarity::Mythic, mythic},
                                         {ERarity::Transcendent, transcendent}}});
}

/*
 * Lists the quests of all periods in one table and passes them to AddQuest, which stores them by
 * id and by type. An id may appear once in each period: KillBosses asks for 10 in a day, 50 in a
 * week and 150 in a month. A check at compile time keeps an id from appearing twice with the same
 * type.
 */
#include "data/CConfigStaticQuests.h"
#include "data/ids/EQuestId.h"

namespace {
using T = EQuestType;
using R = ERewardId;
using Q = EQuestDifficulty;

// Has a single reward instead of the vector in CQuestBase, so that the table can be constexpr and
// be checked while compiling.
struct SQuestRow {
    EQuestId id;
    T type;
    int unlockChapter; // 0: always available
    // Either a range such as {700, 800} or a single number, which SMinMax converts.
    SMinMax goal;
    R reward;
    Q difficulty = Q::Normal;
    // Comes after the difficulty, so a row that sets it must write the difficulty too, even if it
    // is Normal.
    bool always = false;
};
// The three AlwaysIncluded quests take their goals from the quest counts in the header, so they
// follow when those change.
constexpr SQuestRow questRows[] = {
    {EQuestId::CompleteDailyQuests, T::DailyAlwaysIncluded, 0, CConfigStaticQuests::DailyQuestCount.normalQuestsCount,
     R::LootCrateSmall},
    {EQuestId::OpenChests, T::Daily, 0, 5, R::QuestRewardDailySilverCoins},
    {EQuestId::FiresWithGun, T::Daily, 0, {700, 800}, R::QuestRewardDailySilverCoins},
    {EQuestId::PlayBattles, T::Daily, 0, {3, 5}, R::QuestRewardDailySilverCoins},
    {EQuestId::UpgradeItems, T::Daily, 0, 5, R::QuestRewardDailySilverCoins},
    {EQuestId::ClaimItems, T::Daily, 0, {45, 55}, R::QuestRewardDailySilverCoins},
    {EQuestId::KillBosses, T::Daily, 0, 10, R::QuestRewardDailySilverCoins},
    {EQuestId::KillEnemies, T::Daily, 2, {350, 400}, R::QuestRewardDailyBoosterXp},
    {EQuestId::WinAnyChapterWithoutGettingDamaged, T::Daily, 2, 1, R::QuestRewardDailyBoosterSilverCoins},
    {EQuestId::UpgradeHeroes, T::Daily, 3, 1, R::QuestRewardDailyBoosterScrap, Q::Normal, true},
    {EQuestId::PlayHeroBattle, T::Daily, 4, 3, R::QuestRewardDailyHeroBattleGoldCoins, Q::Hard, true},
    {EQuestId::RewardedVideosSeen, T::Daily, 2, 4, R::QuestRewardWeeklyGoldCoins, Q::Normal, true},
    {EQuestId::WinArenaEvent, T::Daily, 3, 2, R::QuestRewardLuckySpin, Q::Hard, true},
    {EQuestId::HealthHealedAmount, T::Daily, 6, 25000, R::QuestRewardDailySilverCoins},
    {EQuestId::CompleteWeeklyQuests, T::WeeklyAlwaysIncluded, 0,
     CConfigStaticQuests::WeeklyQuestCount.normalQuestsCount, R::LootCrateMedium},
    {EQuestId::CompleteAllDailyQuests, T::Weekly, 0, 5, R::QuestRewardWeeklySilverCoins},
    {EQuestId::OpenChests, T::Weekly, 0, 25, R::QuestRewardWeeklySilverCoins},
    {EQuestId::KillEnemies, T::Weekly, 0, 2500, R::QuestRewardWeeklyGoldCoins},
    {EQuestId::PlayBattles, T::Weekly, 0, 25, R::QuestRewardWeeklySilverCoins},
    {EQuestId::KillBosses, T::Weekly, 0, 50, R::QuestRewardWeeklySilverCoins},
    {EQuestId::GetScrap, T::Weekly, 0, 700, R::QuestRewardWeeklyGoldCoins},
    {EQuestId::WinAnyChapter, T::Weekly, 4, 25, R::QuestRewardWeeklyGoldCoins, Q::Hard},
    {EQuestId::WinAnyChapterWithoutGettingDamaged, T::Weekly, 4, 3, R::WeaponCrateSmall, Q::Hard},
    {EQuestId::UseSuperItem, T::Weekly, 5, 200, R::QuestRewardWeeklyGoldCoins, Q::Hard},
    {EQuestId::WinArenaEvent, T::Weekly, 3, 20, R::QuestRewardWeeklyGoldCoins, Q::Hard},
    {EQuestId::CompleteMonthlyQuests, T::MonthlyAlwaysIncluded, 0,
     CConfigStaticQuests::MonthlyQuestCount.normalQuestsCount, R::VaticanSupportCrate},
    {EQuestId::GetScrap, T::Monthly, 0, 2100, R::QuestRewardMonthlyGoldCoins},
    {EQuestId::CompleteAllWeeklyQuests, T::Monthly, 0, 3, R::QuestRewardMonthlyGoldCoins},
    {EQuestId::KillBosses, T::Monthly, 0, 150, R::QuestRewardMonthlyGoldCoins},
    {EQuestId::KillEnemies, T::Monthly, 4, 10000, R::WeaponCrateMedium, Q::Hard},
};

// Compares each row with the rows after it, so that each pair is seen once and no row is compared
// with itself. Both id and type must match: WinArenaEvent may be daily and weekly, but not daily
// twice.
constexpr bool HasEqualTasks() {
    for (const SQuestRow& one : questRows)
        for (const SQuestRow* other = &one + 1; other != std::end(questRows); other++)
            if (other->id == one.id && other->type == one.type)
                return true;
    return false;
}
static_assert(!HasEqualTasks(), "Quests of the same period need different ids, or they pay the first one's reward");
} // namespace

CConfigStaticQuests::CConfigStaticQuests() {
    // The chapter number is cast directly, so 0 stays 0. The reward is wrapped in a list, and the
    // last two values change places, because the constructor takes the flag before the difficulty.
    for (const SQuestRow& row : questRows)
        AddQuest({row.id,
                  row.type,
                  static_cast<EChapterId>(row.unlockChapter),
                  row.goal,
                  {row.reward},
                  row.always,
                  row.difficulty});
}

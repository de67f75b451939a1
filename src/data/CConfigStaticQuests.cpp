#include "data/CConfigStaticQuests.h"

namespace {
struct SQuestRow {
    EQuestId id;
    EQuestType type;
    EChapterId unlock;
    SMinMax goal;
    ERewardId reward;
    bool always;
    EQuestDifficulty difficulty;
};
constexpr SQuestRow rows[] = {
    {EQuestId::CompleteDailyQuests, EQuestType::DailyAlwaysIncluded, EChapterId::None,
     CConfigStaticQuests::DailyQuestCount.normalQuestsCount, ERewardId::LootCrateSmall, false,
     EQuestDifficulty::Normal},
    {EQuestId::OpenChests, EQuestType::Daily, EChapterId::None, 5, ERewardId::QuestRewardDailySilverCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::FiresWithGun,
     EQuestType::Daily,
     EChapterId::None,
     {700, 800},
     ERewardId::QuestRewardDailySilverCoins,
     false,
     EQuestDifficulty::Normal},
    {EQuestId::PlayBattles,
     EQuestType::Daily,
     EChapterId::None,
     {3, 5},
     ERewardId::QuestRewardDailySilverCoins,
     false,
     EQuestDifficulty::Normal},
    {EQuestId::UpgradeItems, EQuestType::Daily, EChapterId::None, 5, ERewardId::QuestRewardDailySilverCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::ClaimItems,
     EQuestType::Daily,
     EChapterId::None,
     {45, 55},
     ERewardId::QuestRewardDailySilverCoins,
     false,
     EQuestDifficulty::Normal},
    {EQuestId::KillBosses, EQuestType::Daily, EChapterId::None, 10, ERewardId::QuestRewardDailySilverCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::KillEnemies,
     EQuestType::Daily,
     EChapterId::Chapter2,
     {350, 400},
     ERewardId::QuestRewardDailyBoosterXp,
     false,
     EQuestDifficulty::Normal},
    {EQuestId::WinAnyChapterWithoutGettingDamaged, EQuestType::Daily, EChapterId::Chapter2, 1,
     ERewardId::QuestRewardDailyBoosterSilverCoins, false, EQuestDifficulty::Normal},
    {EQuestId::UpgradeHeroes, EQuestType::Daily, EChapterId::Chapter3, 1, ERewardId::QuestRewardDailyBoosterScrap, true,
     EQuestDifficulty::Normal},
    {EQuestId::PlayHeroBattle, EQuestType::Daily, EChapterId::Chapter4, 3,
     ERewardId::QuestRewardDailyHeroBattleGoldCoins, true, EQuestDifficulty::Hard},
    {EQuestId::RewardedVideosSeen, EQuestType::Daily, EChapterId::Chapter2, 4, ERewardId::QuestRewardWeeklyGoldCoins,
     true, EQuestDifficulty::Normal},
    {EQuestId::WinArenaEvent, EQuestType::Daily, EChapterId::Chapter3, 2, ERewardId::QuestRewardLuckySpin, true,
     EQuestDifficulty::Hard},
    {EQuestId::HealthHealedAmount, EQuestType::Daily, EChapterId::Chapter6, 25000,
     ERewardId::QuestRewardDailySilverCoins, false, EQuestDifficulty::Normal},
    {EQuestId::CompleteWeeklyQuests, EQuestType::WeeklyAlwaysIncluded, EChapterId::None,
     CConfigStaticQuests::WeeklyQuestCount.normalQuestsCount, ERewardId::LootCrateMedium, false,
     EQuestDifficulty::Normal},
    {EQuestId::CompleteAllDailyQuests, EQuestType::Weekly, EChapterId::None, 5, ERewardId::QuestRewardWeeklySilverCoins,
     false, EQuestDifficulty::Normal},
    {EQuestId::OpenChests, EQuestType::Weekly, EChapterId::None, 25, ERewardId::QuestRewardWeeklySilverCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::KillEnemies, EQuestType::Weekly, EChapterId::None, 2500, ERewardId::QuestRewardWeeklyGoldCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::PlayBattles, EQuestType::Weekly, EChapterId::None, 25, ERewardId::QuestRewardWeeklySilverCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::KillBosses, EQuestType::Weekly, EChapterId::None, 50, ERewardId::QuestRewardWeeklySilverCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::GetScrap, EQuestType::Weekly, EChapterId::None, 700, ERewardId::QuestRewardWeeklyGoldCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::WinAnyChapter, EQuestType::Weekly, EChapterId::Chapter4, 25, ERewardId::QuestRewardWeeklyGoldCoins,
     false, EQuestDifficulty::Hard},
    {EQuestId::WinAnyChapterWithoutGettingDamaged, EQuestType::Weekly, EChapterId::Chapter4, 3,
     ERewardId::WeaponCrateSmall, false, EQuestDifficulty::Hard},
    {EQuestId::UseSuperItem, EQuestType::Weekly, EChapterId::Chapter5, 200, ERewardId::QuestRewardWeeklyGoldCoins,
     false, EQuestDifficulty::Hard},
    {EQuestId::WinArenaEvent, EQuestType::Weekly, EChapterId::Chapter3, 20, ERewardId::QuestRewardWeeklyGoldCoins,
     false, EQuestDifficulty::Hard},
    {EQuestId::CompleteMonthlyQuests, EQuestType::MonthlyAlwaysIncluded, EChapterId::None,
     CConfigStaticQuests::MonthlyQuestCount.normalQuestsCount, ERewardId::VaticanSupportCrate, false,
     EQuestDifficulty::Normal},
    {EQuestId::GetScrap, EQuestType::Monthly, EChapterId::None, 2100, ERewardId::QuestRewardMonthlyGoldCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::CompleteAllWeeklyQuests, EQuestType::Monthly, EChapterId::None, 3,
     ERewardId::QuestRewardMonthlyGoldCoins, false, EQuestDifficulty::Normal},
    {EQuestId::KillBosses, EQuestType::Monthly, EChapterId::None, 150, ERewardId::QuestRewardMonthlyGoldCoins, false,
     EQuestDifficulty::Normal},
    {EQuestId::KillEnemies, EQuestType::Monthly, EChapterId::Chapter4, 10000, ERewardId::WeaponCrateMedium, false,
     EQuestDifficulty::Hard},
};
} // namespace

CConfigStaticQuests::CConfigStaticQuests() {
    for (const SQuestRow& row : rows)
        AddQuest({row.id, row.type, row.unlock, row.goal, {row.reward}, row.always, row.difficulty});
}

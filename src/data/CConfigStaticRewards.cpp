/*
 * Builds the game's rewards from constant tables: packs and crates, arena prizes, and rewards for
 * account levels, chapter milestones and hero levels. It also sets what crates hold and which
 * rarities they favour in each chapter. The constructor runs everything once, and InitRewards must
 * come before InitProgressRewards. Packs and crates name their ids in the table, but the ids of
 * arena and progress rewards are computed from the position of the row. Moving a row in those
 * tables therefore gives its reward another id.
 */
#include "data/CConfigStaticRewards.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/EItemId.h"
#include <initializer_list>
#include <iterator>

namespace {
using enum ERewardId;
using Look = ERewardVisualId;

// With `draws` it is a crate with that many random items, otherwise its content is fixed.
struct SRewardRow {
    // Rows that use field names must keep the order of this struct, or they don't compile.
    ERewardId id;
    ERewardVisualId visual = Look::CurrencyGain;
    // The amounts are 0 unless named, so a row lists only what it gives: SmallSilverPack has 800
    // silver and nothing else.
    int silver = 0;
    int gold = 0;
    int energy = 0;
    int holyWater = 0;
    int spins = 0;
    // This list doesn't own its elements. In the tables they live as long as the table itself, but
    // a row built inside a function must not be kept with a filled list.
    std::initializer_list<CConfigStaticRewardsBase::CGuarantedItem> items{};
    std::initializer_list<EBoosterId> boosters{};
    // Has an effect only together with draws. It is 0.5 for AdRewardCrate and goes up to 11 for
    // the biggest crates.
    float factor = 0;
    int draws = 0;
    EItemType kind = EItemType::All;
};

// Shortens the rows of crates, which need neither currencies nor lists. WeaponCrateMedium, for
// example, has factor 1 and 2 draws, and is the biggest of the two crates limited to weapons. It
// must be constexpr to be used in the tables.
constexpr SRewardRow Crate(ERewardId id, ERewardVisualId visual, float factor, int draws,
                           EItemType kind = EItemType::All) {
    return {.id = id, .visual = visual, .factor = factor, .draws = draws, .kind = kind};
}

// The look doesn't decide what a row is: TutorialCrate looks like a small loot crate but has no
// draws, so it always gives 200 silver, 20 gold and its three items. Boosters have no count, so
// BoostersPack names each of its six kinds twice. Crates that are named in the progress tables
// must be listed here or in the later rows.
constexpr SRewardRow rewardRows[] = {
    {.id = SmallSilverPack, .silver = 800},
    {.id = NormalSilverPack, .silver = 4000},
    {.id = BigSilverPack, .silver = 16000},
    {.id = MicroGoldPack, .gold = 80},
    {.id = TinyGoldPack, .gold = 500},
    {.id = SmallGoldPack, .gold = 1200},
    {.id = NormalGoldPack, .gold = 2500},
    {.id = BigGoldPack, .gold = 6500},
    {.id = MonsterGoldPack, .gold = 14000},
    Crate(LootCrateSmall, Look::LootCrateSmall, 1, 2),
    Crate(LootCrateMedium, Look::LootCrateMedium, 2, 3),
    Crate(LootCrateBig, Look::LootCrateBig, 3, 4),
    Crate(WeaponCrateSmall, Look::WeaponCrateSmall, 1, 1, EItemType::Weapon),
    Crate(WeaponCrateMedium, Look::WeaponCrateMedium, 1, 2, EItemType::Weapon),
    Crate(SupplyCrateSmall, Look::SupplyCrateSmall, 1, 4),
    Crate(SupplyCrateMedium, Look::SupplyCrateMedium, 3, 5),
    Crate(SupplyCrateBig, Look::SupplyCrateBig, 11, 6),
    Crate(ChurchSupportCrate, Look::ChurchCrate, 1, 4),
    Crate(VaticanSupportCrate, Look::VaticanCrate, 3, 5),
    Crate(AngelSupportCrate, Look::AngelCrate, 11, 6),
    Crate(ChapterPack2, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack3, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack4, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack5, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack6, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack7, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack8, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack9, Look::SupplyCrateBig, 11, 6),
    Crate(ChapterPack10, Look::SupplyCrateBig, 11, 6),
    {.id = ChapterPack2CurrencyReward, .silver = 10000, .gold = 350},
    {.id = ChapterPack3CurrencyReward, .silver = 25000, .gold = 450, .holyWater = 20},
    {.id = ChapterPack4CurrencyReward, .silver = 30000, .gold = 750, .spins = 6},
    {.id = ChapterPack5CurrencyReward, .silver = 40000, .gold = 1500, .holyWater = 20, .spins = 6},
    {.id = ChapterPack6CurrencyReward, .silver = 40000, .gold = 2400, .holyWater = 40, .spins = 12},
    {.id = ChapterPack7CurrencyReward, .silver = 40000, .gold = 2500, .holyWater = 40, .spins = 16},
    {.id = ChapterPack8CurrencyReward, .silver = 40000, .gold = 2600, .holyWater = 40, .spins = 20},
    {.id = ChapterPack9CurrencyReward, .silver = 40000, .gold = 2700, .holyWater = 40, .spins = 40},
    {.id = ChapterPack10CurrencyReward, .silver = 40000, .gold = 3800, .holyWater = 40, .spins = 80},
    {.id = Energy25, .visual = Look::EnergyGain, .energy = 25},
    {.id = Energy5, .visual = Look::EnergyGain, .energy = 5},
    Crate(FreeCrate, Look::FreeCrate, 1, 4),
    Crate(AdRewardCrate, Look::CrateForAd, 0.5f, 2),
    {.id = TutorialCrate,
     .visual = Look::LootCrateSmall,
     .silver = 200,
     .gold = 20,
     .items = {{EItemId::Weapon_Mp5, 5}, {EItemId::Weapon_TechtronLaserM20, 5}, {EItemId::Armor_ClothVest, 10}}},
    {.id = StarterBonusPack, .silver = 30000, .gold = 400},
    {.id = LuckyWheelBonusPack1, .gold = 600, .spins = 100},
    {.id = HolyWaterBonusPack1, .gold = 600, .holyWater = 300},
    {.id = SilverCoinsBonusPack1, .silver = 40000},
    {.id = BestValueOfGoldCoins, .gold = 4000},
    {.id = BoostersPack,
     .gold = 600,
     .boosters = {EBoosterId::SilverCoinsNormal, EBoosterId::SilverCoinsNormal, EBoosterId::XpNormal,
                  EBoosterId::XpNormal, EBoosterId::ScrapNormal, EBoosterId::ScrapNormal, EBoosterId::SilverCoinsBig,
                  EBoosterId::SilverCoinsBig, EBoosterId::XpBig, EBoosterId::XpBig, EBoosterId::ScrapBig,
                  EBoosterId::ScrapBig}},
    {.id = QuestRewardDailySilverCoins, .silver = 350},
    {.id = QuestRewardWeeklySilverCoins, .silver = 1050},
    {.id = QuestRewardDailyHeroBattleGoldCoins, .gold = 20},
    {.id = QuestRewardWeeklyGoldCoins, .gold = 20},
    {.id = QuestRewardMonthlyGoldCoins, .gold = 50},
    {.id = QuestRewardLuckySpin, .spins = 1},
    {.id = QuestRewardLuckySpinMore, .spins = 3},
    {.id = QuestRewardDailyBoosterSilverCoins, .boosters = {EBoosterId::SilverCoinsNormal}},
    {.id = QuestRewardDailyBoosterXp, .boosters = {EBoosterId::XpNormal}},
    {.id = QuestRewardDailyBoosterScrap, .boosters = {EBoosterId::ScrapNormal}},
    {.id = DailyRewardsFirst, .silver = 500},
    {.id = DailyRewardsDay1, .silver = 1000},
    {.id = DailyRewardsDay2, .silver = 1500},
    {.id = DailyRewardsDay3, .gold = 40},
    {.id = DailyRewardsDay5, .silver = 2000},
    {.id = DailyRewardsDay6, .gold = 80},
    {.id = DailyRewardsDay7, .silver = 2000, .gold = 80},
    {.id = LuckyWheelEventRewardSmall1, .silver = 3000},
    {.id = LuckyWheelEventRewardSmall2, .holyWater = 20},
    {.id = LuckyWheelEventRewardSmall3, .gold = 80},
    {.id = LuckyWheelEventRewardSmall4, .spins = 6},
    {.id = LuckyWheelEventRewardSmall5, .silver = 2500},
    {.id = LuckyWheelEventRewardSmall6, .holyWater = 15},
    {.id = LuckyWheelEventRewardSmall7, .gold = 60},
    {.id = LuckyWheelEventRewardSmall8, .spins = 5},
    {.id = LuckyWheelEventRewardMedium1, .silver = 7000},
    {.id = LuckyWheelEventRewardMedium2, .holyWater = 40},
    {.id = LuckyWheelEventRewardMedium3, .gold = 160},
    {.id = LuckyWheelEventRewardMedium4, .spins = 10},
    {.id = LuckyWheelEventRewardBig1, .silver = 20000},
    {.id = LuckyWheelEventRewardBig2, .holyWater = 100},
    {.id = LuckyWheelEventRewardBig3, .gold = 400},
    {.id = LuckyWheelShopRewardForHardCurrencySmall, .spins = 1},
    {.id = LuckyWheelShopRewardForHardCurrencyBig, .spins = 10},
    {.id = LuckyWheelShopRewardForAd, .spins = 2},
    {.id = LuckyWheelShopRewardForEnergy, .spins = 1},
    {.id = LuckyWheelShopRewardForRealMoney1, .spins = 125},
    {.id = LuckyWheelShopRewardForRealMoney2, .spins = 300},
    {.id = BattlePassSilverCoinsSmall, .silver = 200},
    {.id = BattlePassEnergy, .energy = 5},
    {.id = BattlePassGoldCoinsSmall, .gold = 10},
    {.id = BattlePassLuckyWheelSpinSmall, .spins = 1},
    {.id = BattlePassHolyWaterSmall, .holyWater = 2},
    {.id = BattlePassSilverCoinsMedium, .silver = 1000},
    {.id = BattlePassGoldCoinsMedium, .gold = 40},
    {.id = BattlePassGoldCoinsBig, .gold = 80},
    {.id = BattlePassLuckyWheelSpinMedium, .spins = 10},
    {.id = BattlePassSilverCoinsBig, .silver = 2000},
    {.id = BattlePassHolyWaterMedium, .holyWater = 10},
    {.id = IngameGoldPack1, .silver = 8000, .gold = 1000},
    {.id = IngameGoldPack2, .gold = 1000, .holyWater = 40},
    {.id = IngameGoldPack3, .gold = 1000, .holyWater = 20, .spins = 10},
    {.id = BestFreePackEver, .silver = 10000, .gold = 100},
    {.id = PremiumWeaponAlienLaserRifle, .visual = Look::None, .items = {{EItemId::Weapon_AlienLaserRifle, 200}}},
    {.id = PremiumWeaponGoldenAK47, .visual = Look::None, .items = {{EItemId::Weapon_GoldenAK47, 200}}},
    {.id = PremiumWeaponPhantomRocketLauncher,
     .visual = Look::None,
     .items = {{EItemId::Weapon_PhantomRocketLauncher, 200}}},
    {.id = PremiumWeaponDragonPlasmaRifle, .visual = Look::None, .items = {{EItemId::Weapon_DragonPlasmaRifle, 300}}},
    {.id = PremiumWeaponMutantPlasmaRifle, .visual = Look::None, .items = {{EItemId::Weapon_MutantPlasmaRifle, 400}}},
    {.id = PremiumWeaponWidowMakerLaserRifle,
     .visual = Look::None,
     .items = {{EItemId::Weapon_WidowmakerLaserRifle, 200}}},
    {.id = PremiumWeaponGhostbusterRocketLauncher,
     .visual = Look::None,
     .items = {{EItemId::Weapon_GhostbusterRocketLauncher, 200}}},
    {.id = PremiumWeaponSpiderPlasmaRifle, .visual = Look::None, .items = {{EItemId::Weapon_SpiderPlasmaRifle, 200}}},
    {.id = PremiumWeaponSnakeLaser, .visual = Look::None, .items = {{EItemId::Weapon_SnakePremiumLaser, 200}}},
    {.id = PremiumWeaponCasterPlasmaRifle, .visual = Look::None, .items = {{EItemId::Weapon_CasterPlasmaRifle, 200}}},
    {.id = PremiumWeaponCommandoPlasmaRifle,
     .visual = Look::None,
     .items = {{EItemId::Weapon_CommandoPlasmaRifle, 200}}},
};

// These follow the same rules as the rows above, but are added after the arena rewards.
constexpr SRewardRow laterRewardRows[] = {
    {.id = TreasureJourney1, .silver = 800},
    Crate(TreasureJourney2, Look::SupplyCrateSmall, 1, 3),
    Crate(TreasureJourney3, Look::SupplyCrateSmall, 1, 2),
    {.id = TreasureJourney4, .gold = 10},
    Crate(TreasureJourney5, Look::SupplyCrateSmall, 1, 2),
    {.id = TreasureJourney6, .silver = 700},
    Crate(TreasureJourney7, Look::ChurchCrate, 1, 3),
    Crate(TreasureJourney8, Look::SupplyCrateSmall, 1, 2),
    {.id = TreasureJourney9, .silver = 700},
    {.id = TreasureJourney10, .gold = 10},
    {.id = TreasureJourney11, .silver = 700},
    Crate(TreasureJourney12, Look::SupplyCrateSmall, 1, 2),
    Crate(TreasureJourneyLast, Look::SupplyCrateMedium, 2, 5),
};

// Rewards of the arena: a row for each rank, a column for each league.
struct SArenaPrize {
    // The order is the one used in the table: {10000, 800, 50} is 10000 silver, 800 gold and 50
    // spins.
    int silver, gold, spins;
};
// The first index is the rank and the second the league: [0][2] is 10000 silver, 1000 gold and 60
// spins. Eleven ranks in four leagues make 44 rewards. A new rank belongs at the end, because one
// in the middle would shift the ids of those below it.
constexpr SArenaPrize arenaPrizes[][4] = {
    {{10000, 800, 50}, {10000, 900, 50}, {10000, 1000, 60}, {10000, 1100, 60}},
    {{9000, 600, 30}, {9000, 700, 30}, {9000, 800, 40}, {9000, 900, 40}},
    {{8000, 400, 20}, {8000, 500, 20}, {8000, 600, 25}, {8000, 700, 25}},
    {{5000, 200, 10}, {5000, 250, 10}, {5000, 300, 15}, {5000, 350, 15}},
    {{4000, 150, 5}, {4000, 200, 5}, {4000, 250, 10}, {4000, 300, 10}},
    {{3000, 100, 2}, {3000, 150, 2}, {3000, 200, 5}, {3000, 250, 5}},
    {{3000, 40, 1}, {3000, 50, 1}, {3000, 60, 1}, {3000, 70, 1}},
    {{6000, 20, 1}, {7000, 25, 1}, {8000, 30, 1}, {9000, 35, 1}},
    {{4000, 10, 0}, {5000, 10, 0}, {6000, 15, 0}, {7000, 20, 0}},
    {{2000, 0, 0}, {2500, 0, 0}, {3000, 0, 0}, {3500, 0, 0}},
    {{1000, 0, 0}, {1500, 0, 0}, {2000, 0, 0}, {2500, 0, 0}},
};

// A reward for progress: a crate, parts of an item, wheel spins or currency.
struct SProgressRow {
    // Only the milestones set this. Hero levels leave it out because they are used for each
    // chapter, and account levels leave out the level too, since it follows from their position.
    EChapterId chapter = EChapterId::None;
    int level = 0;
    int gold = 0;
    int holyWater = 0;
    int spins = 0;
    // A crate is looked for first, then an item, then currencies. Only the first one found is
    // used, so a row with a crate and gold would lose its gold.
    ERewardId crate = ERewardId::None;
    EItemId item = EItemId::None;
    // Counts only together with an item.
    int parts = 0;
};

// One for every third account level.
constexpr SProgressRow playerLevels[] = {
    {.crate = WeaponCrateSmall},
    {.item = EItemId::Weapon_Mp5, .parts = 20},
    {.gold = 40},
    {.crate = WeaponCrateMedium},
    {.crate = LootCrateSmall},
    {.gold = 60},
    {.crate = LootCrateSmall},
    {.crate = WeaponCrateSmall},
    {.gold = 80},
    {.crate = LootCrateMedium},
    {.crate = LootCrateSmall},
    {.gold = 100},
    {.crate = LootCrateSmall},
    {.crate = WeaponCrateSmall},
    {.gold = 120},
    {.crate = LootCrateMedium},
    {.crate = LootCrateSmall},
    {.gold = 140},
    {.crate = LootCrateSmall},
    {.crate = ChurchSupportCrate},
    {.gold = 160},
    {.crate = LootCrateMedium},
    {.crate = ChurchSupportCrate},
    {.gold = 180},
    {.crate = LootCrateSmall},
    {.crate = ChurchSupportCrate},
    {.gold = 200},
    {.crate = WeaponCrateMedium},
    {.crate = ChurchSupportCrate},
    {.gold = 250},
    {.crate = WeaponCrateMedium},
    {.crate = ChurchSupportCrate},
    {.gold = 300},
    {.crate = WeaponCrateMedium},
    {.crate = ChurchSupportCrate},
    {.spins = 50},
    {.crate = WeaponCrateMedium},
    {.crate = ChurchSupportCrate},
    {.spins = 100},
    {.spins = 200},
};

// The rows of a chapter are numbered in the order they have here. A new row shifts the ids of the
// later ones in its own chapter, but not those of other chapters. Chapters 5 and 10 have three
// milestones, the others four.
constexpr SProgressRow milestones[] = {
    {.chapter = EChapterId::Chapter1, .level = 10, .item = EItemId::Weapon_TechtronLaserM20, .parts = 15},
    {.chapter = EChapterId::Chapter1, .level = 20, .item = EItemId::Weapon_Mp5, .parts = 15},
    {.chapter = EChapterId::Chapter1, .level = 30, .crate = WeaponCrateSmall},
    {.chapter = EChapterId::Chapter1, .level = 40, .item = EItemId::Minion_Drone, .parts = 8},
    {.chapter = EChapterId::Chapter2, .level = 10, .item = EItemId::Weapon_Vector, .parts = 20},
    {.chapter = EChapterId::Chapter2, .level = 20, .item = EItemId::Armor_LeatherVest, .parts = 20},
    {.chapter = EChapterId::Chapter2, .level = 30, .item = EItemId::Weapon_Ak47, .parts = 20},
    {.chapter = EChapterId::Chapter2, .level = 40, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter3, .level = 10, .spins = 4},
    {.chapter = EChapterId::Chapter3, .level = 20, .item = EItemId::Armor_AdvancedLeatherVest, .parts = 30},
    {.chapter = EChapterId::Chapter3, .level = 30, .item = EItemId::Weapon_Kar98, .parts = 30},
    {.chapter = EChapterId::Chapter3, .level = 40, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter4, .level = 10, .holyWater = 20},
    {.chapter = EChapterId::Chapter4, .level = 20, .item = EItemId::Armor_KevlarVest, .parts = 30},
    {.chapter = EChapterId::Chapter4, .level = 30, .item = EItemId::Weapon_PlasmaRifleSmall, .parts = 30},
    {.chapter = EChapterId::Chapter4, .level = 40, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter5, .level = 5, .holyWater = 30},
    {.chapter = EChapterId::Chapter5, .level = 10, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter5, .level = 15, .crate = LootCrateBig},
    {.chapter = EChapterId::Chapter6, .level = 10, .holyWater = 40},
    {.chapter = EChapterId::Chapter6, .level = 20, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter6, .level = 30, .spins = 8},
    {.chapter = EChapterId::Chapter6, .level = 40, .crate = LootCrateBig},
    {.chapter = EChapterId::Chapter7, .level = 10, .holyWater = 40},
    {.chapter = EChapterId::Chapter7, .level = 20, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter7, .level = 30, .spins = 8},
    {.chapter = EChapterId::Chapter7, .level = 40, .crate = LootCrateBig},
    {.chapter = EChapterId::Chapter8, .level = 10, .spins = 10},
    {.chapter = EChapterId::Chapter8, .level = 20, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter8, .level = 30, .spins = 15},
    {.chapter = EChapterId::Chapter8, .level = 40, .crate = LootCrateBig},
    {.chapter = EChapterId::Chapter9, .level = 10, .spins = 10},
    {.chapter = EChapterId::Chapter9, .level = 20, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter9, .level = 30, .spins = 15},
    {.chapter = EChapterId::Chapter9, .level = 40, .crate = LootCrateBig},
    {.chapter = EChapterId::Chapter10, .level = 5, .spins = 10},
    {.chapter = EChapterId::Chapter10, .level = 10, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter10, .level = 15, .crate = LootCrateBig},
    {.chapter = EChapterId::Chapter11, .level = 10, .spins = 10},
    {.chapter = EChapterId::Chapter11, .level = 20, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter11, .level = 30, .spins = 15},
    {.chapter = EChapterId::Chapter11, .level = 40, .crate = LootCrateBig},
    {.chapter = EChapterId::Chapter12, .level = 10, .spins = 10},
    {.chapter = EChapterId::Chapter12, .level = 20, .crate = LootCrateMedium},
    {.chapter = EChapterId::Chapter12, .level = 30, .spins = 15},
    {.chapter = EChapterId::Chapter12, .level = 40, .crate = LootCrateBig},
};

// The rewards of hero mode are the same in all chapters, except for level 5.
constexpr SProgressRow heroLevels[] = {
    {.level = 2, .gold = 20},  {.level = 5, .spins = 2},  {.level = 10, .crate = LootCrateSmall},
    {.level = 20, .gold = 30}, {.level = 30, .spins = 3}, {.level = 40, .crate = LootCrateSmall},
    {.level = 50, .gold = 40}, {.level = 60, .spins = 4}, {.level = 70, .crate = LootCrateMedium},
    {.level = 80, .gold = 50}, {.level = 90, .spins = 5}, {.level = 100, .crate = LootCrateBig},
};
// From chapter 2 on these take turns at hero level 5: ScrapBig in chapter 2, SilverCoinsBig in 3,
// XpBig in 4, and ScrapBig again in 5.
constexpr EBoosterId heroBoosters[] = {EBoosterId::ScrapBig, EBoosterId::SilverCoinsBig, EBoosterId::XpBig};

// Parts of each random item, silver and holy water, for each chapter.
struct SCrateContent {
    // The lowest and highest number of parts, from 3 to 5 in the first chapter up to 43 to 53 in
    // the last.
    SMinMax cards;
    int silver;
    int holyWater;
};
// The first row is chapter 1. Silver grows by 25 with each chapter, from 250 to 525.
constexpr SCrateContent crateContents[] = {
    {{3, 5}, 250, 0},   {{6, 10}, 275, 0},  {{9, 15}, 300, 1},  {{13, 19}, 325, 1},
    {{17, 23}, 350, 1}, {{20, 28}, 375, 1}, {{24, 32}, 400, 2}, {{27, 37}, 425, 2},
    {{31, 41}, 450, 2}, {{35, 45}, 475, 2}, {{39, 49}, 500, 2}, {{43, 53}, 525, 2},
};

// Weights from common to transcendent, for each chapter.
constexpr float dropChances[][7] = {
    {1, 0, 0, 0, 0, 0, 0},
    {1, 0, 0, 0, 0, 0, 0},
    {0.8f, 1, 0, 0, 0, 0, 0},
    {0.7f, 1, 0, 0, 0, 0, 0},
    {0.8f, 0.8f, 1, 0, 0, 0, 0},
    {0.6f, 0.7f, 1, 0, 0, 0, 0},
    {0.6f, 0.7f, 0.8f, 1, 0, 0, 0},
    {0.5f, 0.6f, 0.7f, 1, 0, 0, 0},
    {0.4f, 0.5f, 0.6f, 0.7f, 0.7f, 0, 0},
    {0.5f, 0.6f, 0.7f, 1, 1, 0, 0},
    {0.4f, 0.5f, 0.6f, 0.8f, 1, 1, 0},
    {0.25f, 0.4f, 0.5f, 0.7f, 1, 1, 0},
};

// The number of rows, now 12, decides how many chapters get crate contents, milestones, hero
// levels and drop chances. A new chapter needs a row in both tables.
constexpr int chaptersCount = std::size(crateContents);
// Both tables are read with the same chapter number, so a shorter one would be read past its end.
// This stops the build instead.
static_assert(std::size(dropChances) == chaptersCount);

// Relies on the enum giving each chapter its own number as value; the milestones are matched by
// comparing with this result.
EChapterId Chapter(int number) { return static_cast<EChapterId>(number); }
// Each chapter has a block of 100 ids, and k counts from 1: the second milestone of chapter 3 gets
// 202.
ERewardForRoom MilestoneKey(int chapter, int k) { return static_cast<ERewardForRoom>((chapter - 1) * 100 + k); }
// Hero levels use the second half of the chapter's block: the first one of chapter 3 gets 251. A
// chapter can therefore have up to 50 milestones and 50 hero levels before ids collide.
ERewardForRoom HeroKey(int chapter, int k) { return MilestoneKey(chapter, 50 + k); }

// The values go in by position, so their order must match SRewardCurrencies.
SRewardCurrencies CurrenciesOf(const SRewardRow& row) {
    return {row.silver, row.gold, row.energy, row.holyWater, row.spins};
}
// Progress rows have no silver or energy, so these places get 0: a row with 50 spins becomes {0,
// 0, 0, 0, 50}.
SRewardCurrencies CurrenciesOf(const SProgressRow& row) { return {0, row.gold, 0, row.holyWater, row.spins}; }

// Turns a row into the matching kind of reward. The caller owns the result, and here it goes
// straight to AddReward.
std::unique_ptr<CConfigStaticRewardsBase::CRewardDataBase> Reward(const SRewardRow& row) {
    // The number of draws alone decides. LootCrateMedium has 3 and becomes a crate with factor 2,
    // while SmallSilverPack has 0 and becomes a fixed reward. A crate takes no currencies, items
    // or boosters from its row, so they would be lost there.
    if (row.draws > 0)
        return std::make_unique<CConfigStaticRewardsBase::CRewardChapterBased>(row.id, row.factor, row.draws,
                                                                               row.visual, row.kind);
    // No row can name champions, so their list is empty for each fixed reward.
    return std::make_unique<CConfigStaticRewardsBase::CRewardConstant>(row.id, CurrenciesOf(row), row.visual, row.items,
                                                                       std::vector<EChampionId>(), row.boosters);
}
} // namespace

CConfigStaticRewards::CConfigStaticRewards() {
    // The pattern has 20 places: 14 small crates, 5 medium ones and a single big one in the eighth
    // place.
    constexpr ERewardId cycle[] = {LootCrateSmall,  LootCrateSmall,  LootCrateSmall, LootCrateMedium, LootCrateSmall,
                                   LootCrateMedium, LootCrateMedium, LootCrateBig,   LootCrateSmall,  LootCrateSmall,
                                   LootCrateSmall,  LootCrateSmall,  LootCrateSmall, LootCrateMedium, LootCrateSmall,
                                   LootCrateSmall,  LootCrateSmall,  LootCrateSmall, LootCrateSmall,  LootCrateMedium};
    // The pattern starts again when it is used up: in a longer cycle, position 23 gets the crate
    // of position 3, a medium one.
    for (size_t i = 0; i < LootCrateCycle.size(); i++)
        LootCrateCycle[i] = cycle[i % std::size(cycle)];
    // Replaces what the loop has put in the last place, so it must come after the loop.
    LootCrateCycle.back() = VaticanSupportCrate;

    InitChapterRewards();
    InitRewards();
    InitProgressRewards();
    InitDropChancesPerChapter();
}

void CConfigStaticRewards::InitChapterRewards() {
    for (int chapter = 1; chapter <= chaptersCount; chapter++) {
        // Chapters count from 1 but rows from 0, hence the minus one.
        const auto& [cards, silver, holyWater] = crateContents[chapter - 1];
        // The same range of parts is passed seven times. Chapter 5, for example, gets 17 to 23 in
        // each of these places, then 350 silver, 0, and 1 holy water.
        rewardsInChapter.Add(Chapter(chapter), {cards, cards, cards, cards, cards, cards, cards, silver, 0, holyWater});
    }
}

void CConfigStaticRewards::InitRewards() {
    for (const SRewardRow& row : rewardRows)
        AddReward(Reward(row));
    // Adds the arena rewards between the two tables, so the order is the main rows, the arena and
    // then the later rows.
    InitArenaRewards();
    for (const SRewardRow& row : laterRewardRows)
        AddReward(Reward(row));
}

void CConfigStaticRewards::InitArenaRewards() {
    // Goes league by league, so the ids are added in rising order: the eleven ranks of one league,
    // then those of the next.
    for (int league = 0; league < 4; league++)
        for (int index = 0; index < static_cast<int>(std::size(arenaPrizes)); index++) {
            // The indices are the other way round than the loops, because each row of the table is
            // a rank.
            const SArenaPrize& prize = arenaPrizes[index][league];
            // The leagues are 100 ids apart. League 2 with index 3 gives the first arena id plus
            // 203, with 5000 silver, 300 gold and 15 spins. The enum must keep these distances, as
            // the ids are never looked up by name. Draws stay at 0, so each prize is a fixed
            // reward with the default look.
            AddReward(
                Reward({.id = static_cast<ERewardId>(static_cast<int>(ArenaLeague1Reward1) + league * 100 + index),
                        .silver = prize.silver,
                        .gold = prize.gold,
                        .spins = prize.spins}));
        }
}

// Rewards with a crate take over its look, so the crates must already exist.
void CConfigStaticRewards::InitProgressRewards() {
    // Counts the rows and gives both the id and the level. The third row gets id 3 and level 9,
    // with 40 gold. The 40 rows end at level 120, where GetXpNeededForNextLevel starts to return
    // 0.
    int key = 0;
    for (const SProgressRow& row : playerLevels) {
        // Raised before it is used, so the ids start at 1 and the calls below already see the new
        // number.
        auto id = static_cast<ERewardForLevel>(++key);
        // The three ways differ in what they need: a crate is passed by its id, an item with its
        // parts, and the rest as currencies. A row without a crate or an item ends up in the last
        // case, even if it is empty.
        if (row.crate != ERewardId::None)
            AddRewardCrateForPlayerLevel(id, 3 * key, row.crate);
        else if (row.item != EItemId::None)
            AddRewardForPlayerLevel(id, 3 * key, row.item, row.parts);
        else
            AddRewardCurrencyForPlayerLevel(id, 3 * key, CurrenciesOf(row));
    }

    // Each chapter gets its milestones first and then its hero levels, both counted by k.
    for (int number = 1; number <= chaptersCount; number++) {
        EChapterId chapter = Chapter(number);
        int k = 0;
        // Goes through the whole table for each chapter and skips the rows of others. The chapters
        // could therefore stand in any order, as long as the rows within each chapter keep theirs.
        for (const SProgressRow& row : milestones) {
            if (row.chapter != chapter)
                continue;
            // Only matching rows raise k. The third milestone of chapter 4 gets id 303, for 30
            // parts of Weapon_PlasmaRifleSmall at level 30.
            ERewardForRoom id = MilestoneKey(number, ++k);
            if (row.crate != ERewardId::None)
                AddRewardCrateForChapterMilestone(id, chapter, row.level, row.crate);
            else if (row.item != EItemId::None)
                AddRewardForChapterMilestone(id, chapter, row.level, row.item, row.parts);
            else
                AddRewardCurrencyForChapterMilestone(id, chapter, row.level, CurrenciesOf(row));
        }
        // Hero levels count from 1 again; HeroKey adds the 50 that keeps them apart from the
        // milestones.
        k = 0;
        for (const SProgressRow& row : heroLevels) {
            // The id follows the position, not the level: level 10 is the third row, so in chapter
            // 1 it gets id 53.
            ERewardForRoom id = HeroKey(number, ++k);
            // No hero row has an item, so that case is missing here. Level 5 gives its 2 spins
            // only in chapter 1; later chapters get a booster and no currencies instead. In
            // chapter 6, (6 - 2) % 3 is 1, which is SilverCoinsBig. The test for chapter 1 also
            // keeps this index from becoming negative.
            if (row.crate != ERewardId::None)
                AddRewardCrateForChapterHeroLevel(id, chapter, row.level, row.crate);
            else if (row.level == 5 && number > 1)
                AddRewardCurrencyForChapterHeroLevel(id, chapter, row.level, {},
                                                     {heroBoosters[(number - 2) % std::size(heroBoosters)]});
            else
                AddRewardCurrencyForChapterHeroLevel(id, chapter, row.level, CurrenciesOf(row));
        }
    }
}

void CConfigStaticRewards::InitDropChancesPerChapter() {
    for (int chapter = 1; chapter <= chaptersCount; chapter++) {
        // The names must match the seven columns in number, so a further column doesn't compile
        // until it is passed on here. The weights of a chapter need not add up to 1: chapter 3 has
        // 0.8 for common, 1 for uncommon and 0 for the rest. Mythic starts in chapter 11, and
        // transcendent is 0 in all chapters.
        const auto& [common, uncommon, rare, epic, legendary, mythic, transcendent] = dropChances[chapter - 1];
        AddDropChancesPerChapter(Chapter(chapter), common, uncommon, rare, epic, legendary, mythic, transcendent);
    }
}

int CConfigStaticRewards::GetLootCrateScrapCost(EChapterId chapter) const {
    // Each step in the order of chapters adds 20 to a base of 40: order 1 costs 60 and order 5
    // costs 140. The order comes from the chapter config, not from the value of the enum.
    return CConfigGameValues::chapters().GetChapterOrder(chapter) * 20 + 40;
}

#include "data/CConfigStaticChampion.h"

namespace {
using B = EItemSpecialBonus;

struct SBonus {
    B type;
    float value;
    bool everybody;
};
struct SChampionRow {
    EChampionId id;
    EChapterId unlock;
    ERarity rarity;
    int gold;
    int silver;
    const char* storeId;
    EAbilityId ability;
    SBonus bonuses[4]; // at levels 20, 40, 60 and 80
};
constexpr SChampionRow rows[] = {
    {EChampionId::Champ1YoungPriest,
     EChapterId::Chapter1,
     ERarity::Common,
     0,
     0,
     "",
     EAbilityId::None,
     {{B::MaxHp, 100, false}, {B::CriticalDamage, 0.2f, true}, {B::Damage, 100, false}, {B::MaxHp, 400, true}}},
    {EChampionId::Champ2Artemis,
     EChapterId::Chapter3,
     ERarity::Common,
     0,
     10000,
     "",
     EAbilityId::None,
     {{B::CriticalChance, 0.02f, true},
      {B::CollisionResistance, 0.04f, false},
      {B::AttackSpeed, 0.04f, true},
      {B::DamageResistance, 0.04f, false}}},
    {EChampionId::Champ3Policeman,
     EChapterId::Chapter3,
     ERarity::Uncommon,
     0,
     25000,
     "",
     EAbilityId::None,
     {{B::Damage, 50, false},
      {B::ProjectileResistance, 0.04f, true},
      {B::Dodge, 0.04f, true},
      {B::AttackSpeed, 0.08f, false}}},
    {EChampionId::Champ4Press,
     EChapterId::Chapter3,
     ERarity::Uncommon,
     0,
     25000,
     "",
     EAbilityId::None,
     {{B::AttackSpeed, 0.02f, false},
      {B::HealingFromFirstAidKit, 0.2f, true},
      {B::Damage, 100, true},
      {B::MinionsDamage, 0.4f, false}}},
    {EChampionId::Champ5Boss,
     EChapterId::Chapter3,
     ERarity::Rare,
     0,
     600000,
     "",
     EAbilityId::None,
     {{B::CriticalChance, 0.02f, false},
      {B::MinionsDamage, 0.2f, true},
      {B::CriticalDamage, 0.2f, true},
      {B::Dodge, 0.04f, false}}},
    {EChampionId::Champ6Artyom,
     EChapterId::Chapter3,
     ERarity::Rare,
     500,
     0,
     "",
     EAbilityId::None,
     {{B::SilverBoost, 0.1f, false}, {B::ScrapBoost, 0.1f, false}, {B::Damage, 200, true}, {B::MaxHp, 400, true}}},
    {EChampionId::Champ7Robot,
     EChapterId::Chapter3,
     ERarity::Epic,
     2000,
     0,
     "",
     EAbilityId::ElectricDischarge,
     {{B::MaxHp, 100, false},
      {B::HealingFromFirstAidKit, 0.2f, true},
      {B::MinionsCriticalChance, 0.04f, true},
      {B::WeaponReloadTime, 0.2f, false}}},
    {EChampionId::Champ8Tanja,
     EChapterId::Chapter3,
     ERarity::Epic,
     2500,
     0,
     "",
     EAbilityId::GoldDigger,
     {{B::ScrapBoost, 0.05f, false},
      {B::SilverBoost, 0.1f, false},
      {B::MinionsCriticalChance, 0.04f, true},
      {B::Damage, 400, true}}},
    {EChampionId::Champ9LoneWolf,
     EChapterId::Chapter3,
     ERarity::Legendary,
     5000,
     0,
     "",
     EAbilityId::Wolf,
     {{B::Damage, 100, false},
      {B::WeaponReloadTime, 0.15f, false},
      {B::MinionsCriticalChance, 0.04f, true},
      {B::MaxHp, 400, true}}},
    {EChampionId::Champ10TheGhost,
     EChapterId::Chapter3,
     ERarity::Legendary,
     5000,
     0,
     "",
     EAbilityId::LastShot,
     {{B::MaxHp, 100, false},
      {B::WeaponReloadTime, 0.15f, true},
      {B::Damage, 100, true},
      {B::MinionsCriticalChance, 0.04f, false}}},
    {EChampionId::Champ11Tony,
     EChapterId::Chapter3,
     ERarity::Mythic,
     0,
     0,
     "vandrel.champ11",
     EAbilityId::ThreeSmallRockets,
     {{B::Dodge, 0.03f, false},
      {B::AttackSpeed, 0.04f, true},
      {B::ProjectileResistance, 0.04f, false},
      {B::Dodge, 0.04f, true}}},
    {EChampionId::Champ12E12,
     EChapterId::Chapter3,
     ERarity::Mythic,
     0,
     0,
     "vandrel.champ12",
     EAbilityId::CloseAirSupport,
     {{B::AttackSpeed, 0.04f, false},
      {B::Dodge, 0.03f, true},
      {B::CriticalDamage, 0.2f, false},
      {B::DamageResistance, 0.04f, true}}},
    {EChampionId::Champ14Samurai,
     EChapterId::Chapter4,
     ERarity::Mythic,
     0,
     0,
     "vandrel.champ14",
     EAbilityId::Storm,
     {{B::Dodge, 0.03f, false},
      {B::AttackSpeed, 0.04f, true},
      {B::CriticalDamage, 0.2f, false},
      {B::WeaponReloadTime, 0.2f, true}}},
    {EChampionId::Champ13Exorcist,
     EChapterId::Chapter6,
     ERarity::Transcendent,
     0,
     0,
     "vandrel.champ13",
     EAbilityId::Exorcism,
     {{B::Damage, 200, true},
      {B::AttackSpeed, 0.04f, true},
      {B::MinionsCriticalChance, 0.04f, true},
      {B::Dodge, 0.04f, true}}},
    {EChampionId::Champ15GoldenMan,
     EChapterId::Chapter6,
     ERarity::Transcendent,
     0,
     0,
     "vandrel.champ15",
     EAbilityId::ThreeSmallRockets,
     {{B::Dodge, 0.03f, false},
      {B::AttackSpeed, 0.04f, true},
      {B::ProjectileResistance, 0.04f, false},
      {B::Dodge, 0.04f, true}}},
};
} // namespace

CConfigStaticChampion::CConfigStaticChampion() {
    for (const SChampionRow& row : rows) {
        CChampionData& champion = AddChampion(std::make_unique<CChampionData>(
            row.id, row.unlock, row.rarity, CChampionPrice{row.gold, row.silver, row.storeId}));
        champion.AddAbility(row.ability);
        int level = 0;
        for (const SBonus& bonus : row.bonuses)
            champion.AddLevelBonus(level += 20, bonus.type, bonus.value, bonus.everybody);
    }

    AddLevelUpThresholdCycle(10, 1, 500, 1, 500);
    AddLevelUpThresholdCycle(10, 11, 6000, 1, 1000);
    AddLevelUpThresholdCycle(5, 25, 16000, 0, 1000);
    AddLevelUpThresholdCycle(5, 30, 22000, 0, 2000);
    AddLevelUpThresholdCycle(5, 40, 32000, 0, 2000);
    AddLevelUpThresholdCycle(5, 50, 42000, 0, 2000);
    AddLevelUpThresholdCycle(5, 60, 52000, 0, 2000);
    AddLevelUpThresholdCycle(5, 70, 62000, 0, 2000);
    AddLevelUpThresholdCycle(10, 80, 73000, 0, 3000);
    AddLevelUpThresholdCycle(10, 90, 105000, 0, 5000);
    AddLevelUpThresholdCycle(10, 100, 160000, 0, 10000);
}

/*
 * Fills the champion configuration from a table and builds the shared list of level costs. For
 * each row, the constructor creates a champion, hands it to the base class, and then adds the
 * ability and four level bonuses through the reference it gets back. After that, a series of calls
 * appends the costs level by level. Both parts depend on order: the place of a bonus in its row
 * and the place of a cost in the list decide the level they belong to.
 */
#include "data/CConfigStaticChampion.h"
#include "data/ids/EAbilityId.h"

namespace {
using B = EItemSpecialBonus;

struct SBonus {
    B type;
    float value;
    bool everybody;
};
// The flag becomes allChamps in AddLevelBonus: false from Own, true from All.
constexpr SBonus Own(B type, float value) { return {type, value, false}; }
constexpr SBonus All(B type, float value) { return {type, value, true}; }

struct SChampionRow {
    EChampionId id;
    // Becomes an EChapterId by a plain cast, so it has to be the number of an existing chapter.
    int unlockChapter;
    ERarity rarity;
    // Each row sets at most one of gold and silver.
    int gold;
    int silver;
    const char* storeId;
    EAbilityId ability;
    // The constructor adds all four. If a row listed fewer, the rest would be zero-initialised and
    // still be added as bonuses.
    SBonus bonuses[4]; // at levels 20, 40, 60 and 80
};
// clang-format off
constexpr SChampionRow championRows[] = {
    {EChampionId::Champ1YoungPriest, 1, ERarity::Common, 0, 0, "", EAbilityId::None,
     {Own(B::MaxHp, 100), All(B::CriticalDamage, 0.2f), Own(B::Damage, 100), All(B::MaxHp, 400)}},
    {EChampionId::Champ2Artemis, 3, ERarity::Common, 0, 10000, "", EAbilityId::None,
     {All(B::CriticalChance, 0.02f), Own(B::CollisionResistance, 0.04f), All(B::AttackSpeed, 0.04f), Own(B::DamageResistance, 0.04f)}},
    {EChampionId::Champ3Policeman, 3, ERarity::Uncommon, 0, 25000, "", EAbilityId::None,
     {Own(B::Damage, 50), All(B::ProjectileResistance, 0.04f), All(B::Dodge, 0.04f), Own(B::AttackSpeed, 0.08f)}},
    {EChampionId::Champ4Press, 3, ERarity::Uncommon, 0, 25000, "", EAbilityId::None,
     {Own(B::AttackSpeed, 0.02f), All(B::HealingFromFirstAidKit, 0.2f), All(B::Damage, 100), Own(B::MinionsDamage, 0.4f)}},
    {EChampionId::Champ5Boss, 3, ERarity::Rare, 0, 600000, "", EAbilityId::None,
     {Own(B::CriticalChance, 0.02f), All(B::MinionsDamage, 0.2f), All(B::CriticalDamage, 0.2f), Own(B::Dodge, 0.04f)}},
    {EChampionId::Champ6Artyom, 3, ERarity::Rare, 500, 0, "", EAbilityId::None,
     {Own(B::SilverBoost, 0.1f), Own(B::ScrapBoost, 0.1f), All(B::Damage, 200), All(B::MaxHp, 400)}},
    {EChampionId::Champ7Robot, 3, ERarity::Epic, 2000, 0, "", EAbilityId::ElectricDischarge,
     {Own(B::MaxHp, 100), All(B::HealingFromFirstAidKit, 0.2f), All(B::MinionsCriticalChance, 0.04f), Own(B::WeaponReloadTime, 0.2f)}},
    {EChampionId::Champ8Tanja, 3, ERarity::Epic, 2500, 0, "", EAbilityId::GoldDigger,
     {Own(B::ScrapBoost, 0.05f), Own(B::SilverBoost, 0.1f), All(B::MinionsCriticalChance, 0.04f), All(B::Damage, 400)}},
    {EChampionId::Champ9LoneWolf, 3, ERarity::Legendary, 5000, 0, "", EAbilityId::Wolf,
     {Own(B::Damage, 100), Own(B::WeaponReloadTime, 0.15f), All(B::MinionsCriticalChance, 0.04f), All(B::MaxHp, 400)}},
    {EChampionId::Champ10TheGhost, 3, ERarity::Legendary, 5000, 0, "", EAbilityId::LastShot,
     {Own(B::MaxHp, 100), All(B::WeaponReloadTime, 0.15f), All(B::Damage, 100), Own(B::MinionsCriticalChance, 0.04f)}},
    {EChampionId::Champ11Tony, 3, ERarity::Mythic, 0, 0, "vandrel.champ11", EAbilityId::ThreeSmallRockets,
     {Own(B::Dodge, 0.03f), All(B::AttackSpeed, 0.04f), Own(B::ProjectileResistance, 0.04f), All(B::Dodge, 0.04f)}},
    {EChampionId::Champ12E12, 3, ERarity::Mythic, 0, 0, "vandrel.champ12", EAbilityId::CloseAirSupport,
     {Own(B::AttackSpeed, 0.04f), All(B::Dodge, 0.03f), Own(B::CriticalDamage, 0.2f), All(B::DamageResistance, 0.04f)}},
    {EChampionId::Champ14Samurai, 4, ERarity::Mythic, 0, 0, "vandrel.champ14", EAbilityId::Storm,
     {Own(B::Dodge, 0.03f), All(B::AttackSpeed, 0.04f), Own(B::CriticalDamage, 0.2f), All(B::WeaponReloadTime, 0.2f)}},
    {EChampionId::Champ13Exorcist, 6, ERarity::Transcendent, 0, 0, "vandrel.champ13", EAbilityId::Exorcism,
     {All(B::Damage, 200), All(B::AttackSpeed, 0.04f), All(B::MinionsCriticalChance, 0.04f), All(B::Dodge, 0.04f)}},
    {EChampionId::Champ15GoldenMan, 6, ERarity::Transcendent, 0, 0, "vandrel.champ15", EAbilityId::ThreeSmallRockets,
     {Own(B::Dodge, 0.03f), All(B::AttackSpeed, 0.04f), Own(B::ProjectileResistance, 0.04f), All(B::Dodge, 0.04f)}},
};
// clang-format on
} // namespace

CConfigStaticChampion::CConfigStaticChampion() {
    for (const SChampionRow& row : championRows) {
        // AddChampion takes ownership and returns the stored champion, so it can still be
        // completed here.
        CChampionData& champion =
            AddChampion(std::make_unique<CChampionData>(row.id, static_cast<EChapterId>(row.unlockChapter), row.rarity,
                                                        CChampionPrice{row.gold, row.silver, row.storeId}));
        champion.AddAbility(row.ability);
        int level = 0;
        // The level grows before it is used, so the first bonus gets 20 and the fourth 80.
        for (const SBonus& bonus : row.bonuses)
            champion.AddLevelBonus(level += 20, bonus.type, bonus.value, bonus.everybody);
    }

    // Each call appends a run of levels right behind the previous one, so changing the length of a
    // run moves all later costs to other levels. The runs add up to 80 levels. This one covers
    // levels 1 to 10, with amounts from 1 to 10 and silver from 500 to 5000.
    AddLevelUpThresholdCycle(10, 1, 500, 1, 500);
    // Levels 11 to 20: the amount goes on from 11 to 20, and silver from 6000 to 15000.
    AddLevelUpThresholdCycle(10, 11, 6000, 1, 1000);
    // From here on the amount is fixed within a run and only silver rises; levels 21 to 25 take 25
    // each and 16000 to 20000 silver.
    AddLevelUpThresholdCycle(5, 25, 16000, 0, 1000);
    AddLevelUpThresholdCycle(5, 30, 22000, 0, 2000);
    AddLevelUpThresholdCycle(5, 40, 32000, 0, 2000);
    AddLevelUpThresholdCycle(5, 50, 42000, 0, 2000);
    AddLevelUpThresholdCycle(5, 60, 52000, 0, 2000);
    AddLevelUpThresholdCycle(5, 70, 62000, 0, 2000);
    AddLevelUpThresholdCycle(10, 80, 73000, 0, 3000);
    AddLevelUpThresholdCycle(10, 90, 105000, 0, 5000);
    // Levels 71 to 80, ending at 160000 + 9 * 10000 = 250000 silver. The last bonus of a champion
    // is at level 80 too.
    AddLevelUpThresholdCycle(10, 100, 160000, 0, 10000);
}

/*
 * Supplies the skill table and loads it into the base class, followed by the prices of the skill
 * levels and the limits by player level. The number of prices has to match the highest limit,
 * which Build checks as soon as Init returns.
 */
#include "data/CConfigStaticSkills.h"

static constexpr CConfigStaticSkills::SStaticSkillsData skillRows[] = {
    {ESkillId::MaxHealth, EPlayerStatBonus::MaxHP, 25, 1},
    {ESkillId::Damage, EPlayerStatBonus::Damage, 0.02f, 1},
    {ESkillId::AttackSpeed, EPlayerStatBonus::AttackSpeed, 0.005f, 1},
    {ESkillId::LevelUpHealth, EPlayerStatBonus::LevelUpHealth, 20, 1},
    {ESkillId::CriticalBonus, EPlayerStatBonus::CriticalChance, 0.005f, 5},
    {ESkillId::Dodge, EPlayerStatBonus::Dodge, 0.005f, 5},
    {ESkillId::FasterExperience, EPlayerStatBonus::MoreExp, 0.03f, 10},
    {ESkillId::MoreSilverCoins, EPlayerStatBonus::MoreCoins, 0.015f, 20},
    {ESkillId::MoreFirstAidKits, EPlayerStatBonus::ExtraLives, 0.002f, 30},
    {ESkillId::Regeneration, EPlayerStatBonus::Regeneration, 4, 40},
    {ESkillId::MinionDamage, EPlayerStatBonus::MinionDamage, 0.03f, 1},
    {ESkillId::DamageResistance, EPlayerStatBonus::DamageResistance, 0.005f, 1},
    {ESkillId::ArmorQuality, EPlayerStatBonus::ArmorQuality, 0.01f, 1},
};

void CConfigStaticSkills::Init() {
    for (const SStaticSkillsData& row : skillRows)
        AddSkill(row.skillId, row.bonusType, row.bonusValue, row.minimumLevel);

    // The position in the list is the skill level, so the order of these three groups matters. Ten
    // prices in each make 30, for levels 0 to 29.
    for (int coins : {200, 400, 600, 800, 1000, 2000, 4000, 6000, 8000, 10000})
        AddNextLevelPrice(coins, 1);
    for (int coins = 15000; coins <= 60000; coins += 5000)
        AddNextLevelPrice(coins, 2);
    for (int coins : {70000, 80000, 90000, 100000, 120000, 140000, 160000, 200000, 250000, 300000})
        AddNextLevelPrice(coins, 3);

    // The last limit, 30, must equal the number of prices. Raising it to 35 takes five more
    // prices, or the constructor throws.
    AddLevelLimit(0, 5);
    AddLevelLimit(10, 10);
    AddLevelLimit(20, 15);
    AddLevelLimit(40, 20);
    AddLevelLimit(60, 25);
    AddLevelLimit(80, 30);
}

/*
 * Plays through the balance on paper. For four points of the campaign it adds up the damage and
 * health of a typically equipped player from the configuration, then works out the shots needed
 * for ordinary enemies, the seconds needed for a boss and the hits the player survives. Each
 * result has to stay within a range, so a changed weapon, armour, skill or chapter modifier can
 * fail the test even if its own record is valid.
 */
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemAttachment.h"
#include "data/records/CConfigItemWeapon.h"
#include "tests/TestWorld.h"

// Typical equipment on arrival at a chapter. Levels start at 0.
struct Arrival {
    EChapterId chapter;
    EItemId weapon;
    int weaponLevel;
    std::vector<EItemId> armour;
    int armourLevel;
    std::vector<EItemId> attachments;
    int attachmentLevel;
    int championLevel;
    int skills; // skill level; -1: none
};

// Enemies need neither too many shots nor too few, from the first chapter to the last.
TEST(Balance, EveryChapterHasASuitableDifficulty) {
    TestWorld world;
    using enum EItemId;
    const Arrival arrivals[] = {
        {EChapterId::Chapter1, Weapon_Mp5, 0, {}, 0, {}, 0, 0, -1},
        {EChapterId::Chapter4,
         Weapon_Ak47,
         12,
         {Armor_KevlarVest, Armor_KevlarPants, Armor_KevlarBoots},
         9,
         {Attachment_JokerCard, Attachment_TeddyBear},
         14,
         16,
         8},
        {EChapterId::Chapter8,
         Weapon_TechtronLaserM50,
         11,
         {Armor_EnergoVest, Armor_EnergoPants, Armor_EnergoBoots},
         13,
         {Attachment_GasMask, Attachment_Bible},
         17,
         38,
         16},
        {EChapterId::Chapter12,
         Weapon_Rifle3000,
         30,
         {Armor_PowerVest, Armor_PowerPants, Armor_PowerBoots},
         27,
         {Attachment_Flask, Attachment_Wrench},
         20,
         58,
         23},
    };
    const CConfigStaticSkills& skills = CConfigGameValues::skills();
    for (const Arrival& one : arrivals) {
        // Adds the chapter to each failure message below, as the checks themselves print just
        // numbers.
        SCOPED_TRACE(EnumName(one.chapter));
        // Skill levels start at 0, so the level plus one is the number of steps: -1 gives no bonus
        // and 8 gives nine times the bonus value.
        auto bonus = [&](ESkillId skill) { return skills[skill].bonusValue * static_cast<float>(one.skills + 1); };
        auto* champion = CResources::GetChampionConfig(EChampionId::Champ1YoungPriest);
        auto* weapon = CResources::GetItemConfig<CConfigItemWeapon>(one.weapon);
        // Ends the whole test on a missing record, before the pointers are used; later arrivals
        // are then not checked.
        ASSERT_TRUE(champion && weapon);
        float damage = champion->GetDamageByLevel(one.championLevel) + weapon->GetDamageByLevel(one.weaponLevel);
        float health = champion->GetHPByLevel(one.championLevel) + bonus(ESkillId::MaxHealth);
        for (EItemId id : one.attachments)
            damage += CResources::GetItemConfig<CConfigItemAttachment>(id)->GetDamageByLevel(one.attachmentLevel);
        // The armour skill is multiplied in here by hand. CConfigItemArmor::armorQualityLevel must
        // be unset meanwhile, or GetHealthByLevel would count the same skill a second time.
        for (EItemId id : one.armour)
            health += CResources::GetItemConfig<CConfigItemArmor>(id)->GetHealthByLevel(one.armourLevel) *
                      (1 + bonus(ESkillId::ArmorQuality));
        // Comes after the attachments because the skill raises the sum of champion, weapon and
        // attachments.
        damage *= 1 + bonus(ESkillId::Damage);

        auto standard = EArenaEvent::Standard;
        auto tough = [&](int round) {
            return CConfigStaticChapter::GetEnemyHealthMod(round, ERoomType::Fight, one.chapter, standard);
        };
        auto shots = [&](EAiId enemy, int round) {
            // A started shot counts as a whole one: an enemy with 2.1 times the damage in health
            // needs 3.
            return std::ceil(CResources::GetEnemyConfig(enemy)->health * tough(round) / damage);
        };
        for (EAiId ordinary : {EAiId::ZombieNormal, EAiId::CutterPistol, EAiId::ZombiePlant}) {
            EXPECT_GE(shots(ordinary, 2), 2) << EnumName(ordinary);
            EXPECT_LE(shots(ordinary, 2), 4) << EnumName(ordinary);
        }
        float bossShots = shots(EAiId::BossPlant, 10);
        // attackSpeed is the time between two shots, so the skill shortens it. Each emptied
        // magazine adds a reload: 65 shots with 30 rounds make two.
        float seconds = bossShots * weapon->attackSpeed * (1 - bonus(ESkillId::AttackSpeed)) +
                        std::floor(bossShots / static_cast<float>(weapon->maxAmmo)) * weapon->reloadDuration;
        EXPECT_GE(seconds, 25); // without abilities; those of ten rounds halve the time
        EXPECT_LE(seconds, 65);

        auto hits = [&](int round) {
            float hard = CConfigStaticChapter::GetEnemyDamageMod(round, ERoomType::Fight, one.chapter, standard);
            // Left unrounded: 600 health against hits of 40 at a modifier of 1.2 lasts 12.5 hits.
            return health / (40 * hard);
        };
        EXPECT_GE(hits(2), 12);
        EXPECT_LE(hits(2), 25);
        int last = (*CConfigGameValues::chapters()[one.chapter])[standard]->roomsCount;
        EXPECT_GE(hits(last), 6);
        EXPECT_LE(hits(last), 10);
    }
}

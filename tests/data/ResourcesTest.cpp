#include "data/CResources.h"
#include "platform/core/Errors.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using Category = EResourcesCategory;

TEST(Resources, EveryRecordHasItsPlace) {
    struct {
        Category category;
        int id;
        const char* path;
    } places[] = {
        {Category::Items, 1, "Configs/Items/Weapons/2cfg_item_weapon_Mp5"},
        {Category::Items, 2, "Configs/Items/Weapons/1cfg_item_weapon_Stg44"},
        {Category::Items, 27, "Configs/Items/Weapons/27cfg_item_weapon_SnakePremiumLaser"},
        {Category::Items, 1030, "Configs/Items/Armors/10cfg_item_armor_AdvancedPowerBoots"},
        {Category::Items, 2008, "Configs/Items/Attachments/8cfg_item_attachment_9VBattery"},
        {Category::Items, 4001, "Configs/Items/SuperItems/cfg_item_super_FreezeWave"},
        {Category::Enemies, 1, "Configs/Enemies/ZombieNormal/cfg_enemy_ZombieNormal"},
        {Category::Enemies, 501, "Configs/Enemies/Bosses/BossPlant/cfg_enemy_boss_Plant"},
        {Category::Enemies, 509, "Configs/Enemies/Bosses/CutterPlague/cfg_enemy_boss_CutterPlague"},
        {Category::Enemies, 519, "Configs/Enemies/Bosses/BossKraken/cfg_enemy_boss_BossKraken"},
        {Category::Enemies, 527,
         "Configs/Enemies/Bosses/BossZombieSlobberTutorial/cfg_enemy_boss_ZombieSlobberTutorial"},
        {Category::Enemies, 1000, "Configs/Enemies/Minions/MinionDrone/cfg_minion_MinionDrone"},
        {Category::Enemies, 1004, "Configs/Enemies/Minions/MinionDarkNun/cfg_minion_DarkNun"},
        {Category::EnemyWeapons, 2, "Configs/Enemies/Bosses/BossPlant/cfg_enemyWeapon_boss_Plant1"},
        {Category::EnemyWeapons, 126, "Configs/Enemies/Bosses/BossDevil/cfg_enemyWeapon_Sword"},
        {Category::EnemyWeapons, 38, "Configs/Enemies/Bosses/CutterPlague/cfg_enemyWeapon_boss_PlagueRanged"},
        {Category::EnemyWeapons, 4, "Configs/Enemies/CutterSniper/cfg_enemyWeapon_CutterSniperGun"},
        {Category::Abilities, 5, "Configs/Abilities/cfg_ability_BulletPlusOne"},
        {Category::Champion, 15, "Configs/Champions/cfg_champion_Champ15"},
        {Category::Crate, 2, "Configs/Crates/cfg_LootCrateMedium"},
        {Category::Crate, 7, "Configs/Crates/cfg_FreeCrate"},
        {Category::Crate, 8, "Configs/Crates/cfg_CrateForAd"},
        {Category::Skills, 9, "Configs/Skills/cfg_skill_ExtraLives"},
        {Category::Chapters, 10001, "Configs/Chapters/cfg_chapter_Tutorial"},
        {Category::Avatars, 1, "Configs/Avatars/cfg_Avatar_Default1"},
        {Category::AvatarFrames, 4, "Configs/Avatars/Frames/cfg_AvatarFrame_Default4"},
        {Category::Boosters, 1, "Configs/Boosters/cfg_booster_SilverSmall"},
        {Category::Boosters, 6, "Configs/Boosters/cfg_booster_XPBig"},
        {Category::Boosters, 7, "Configs/Boosters/cfg_booster_ScrapSmall"},
    };
    for (auto& [category, id, path] : places)
        EXPECT_EQ(CResources::GetResourcesPath(category, id), path);
    EXPECT_EQ(&CResources::GetResourcesPath(Category::Items, 1), &CResources::GetResourcesPath(Category::Items, 1));

    EXPECT_THROW(CResources::GetResourcesPath(Category::None, 1), OutOfRange);
    EXPECT_THROW(CResources::GetResourcesPath(Category::Items, 4005), KeyNotFound);
    EXPECT_THROW(CResources::GetResourcesPath(Category::ArenaEvents, 1024), KeyNotFound);
    EXPECT_THROW(CResources::GetResourcesPath(Category::EnemyWeapons, 1), KeyNotFound);
}

TEST(Resources, ListsStandInTheOrderOfTheirIds) {
    EXPECT_THAT(CResources::GetAllRarities(),
                testing::ElementsAre(ERarity::Common, ERarity::Uncommon, ERarity::Rare, ERarity::Epic,
                                     ERarity::Legendary, ERarity::Mythic, ERarity::Transcendent));
    std::vector<EAbilityId> abilities = CResources::GetAllAbilities();
    EXPECT_EQ(abilities.size(), 73u);
    EXPECT_EQ(abilities.front(), EAbilityId::Ricoched);
    EXPECT_EQ(abilities.back(), EAbilityId::FreezingBoomerang);
}

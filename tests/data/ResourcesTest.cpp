/*
 * Checks that ids lead to the right resource paths and that the records behind them exist, carry
 * the same id and have their texts. The first tests just look at paths and lists. The later ones
 * create a TestWorld and load real records, first all of them and then single cases: lookup by
 * weapon or companion, a wrong type, a missing path and loading in the background.
 * GetResourcesPath is the base of it all, as its KeyNotFound tells the big sweep which ids have no
 * record.
 */
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigPerk.h"
#include "data/records/CConfigSkill.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Errors.h"
#include "platform/text/Format.h"
#include "tests/TestWorld.h"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using Category = EResourcesCategory;

TEST(Resources, EveryRecordHasItsPath) {
    // File names follow no common rule: the number in front may differ from the id, as for items 1
    // and 2, and folders vary between bosses. The samples therefore cover the irregular cases of
    // each category.
    struct {
        Category category;
        int id;
        const char* path;
    } cases[] = {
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
    for (auto& [category, id, path] : cases)
        EXPECT_EQ(CResources::GetResourcesPath(category, id), path);
    // Compares addresses, not texts: the path is a reference to one stored string, so repeated
    // calls do not build a new one.
    EXPECT_EQ(&CResources::GetResourcesPath(Category::Items, 1), &CResources::GetResourcesPath(Category::Items, 1));

    // A category without any records is OutOfRange, whereas an unknown id in a valid category is
    // KeyNotFound. Callers can tell the two apart.
    EXPECT_THROW(CResources::GetResourcesPath(Category::None, 1), OutOfRange);
    EXPECT_THROW(CResources::GetResourcesPath(Category::Items, 4005), KeyNotFound);
    EXPECT_THROW(CResources::GetResourcesPath(Category::ArenaEvents, 1024), KeyNotFound);
    EXPECT_THROW(CResources::GetResourcesPath(Category::EnemyWeapons, 1), KeyNotFound);
}

TEST(Resources, ListsAreInLoadingOrder) {
    // ElementsAre checks the order as well as the content.
    EXPECT_THAT(CResources::GetAllRarities(),
                testing::ElementsAre(ERarity::Common, ERarity::Uncommon, ERarity::Rare, ERarity::Epic,
                                     ERarity::Legendary, ERarity::Mythic, ERarity::Transcendent));
    std::vector<EAbilityId> abilities = CResources::GetAllAbilities();
    EXPECT_EQ(abilities.size(), EnumOf<EAbilityId>().values.size() - 1) << "all but None";
    EXPECT_EQ(abilities.front(), EAbilityId::Ricoched);
}

// The id of a record. The name of the field differs between classes.
static int64_t IdOf(Object* record) {
    // Tries the names in this order and takes the first field that exists.
    for (const char* name : {"itemId", "id", "Id", "type", "chapterId", "arenaEvent"})
        if (const Field* field = record->GetType().FindField(name)) {
            const void* value = field->In(static_cast<const void*>(record));
            // Reads the enum straight from memory by the size of its type. One byte is read as
            // unsigned, and any other size is taken for four bytes, so an id type of two or eight
            // bytes would need its own case.
            return field->type->size == 1 ? *static_cast<const uint8_t*>(value) : *static_cast<const int32_t*>(value);
        }
    // Without a known field the id is 0, which then fails the comparison in the sweep for every
    // other id.
    return 0;
}

TEST(Resources, EveryRecordExistsWithItsIdAndTexts) {
    TestWorld world;
    CResources::ForceInit();
    // The second parameter has no name because just its type matters: it lets the lambda deduce
    // which enum to go through.
    auto sweep = [&]<class E>(Category category, E, std::vector<std::string> texts = {}) {
        int count = 0;
        for (E id : EnumValues<E>()) {
            int number = static_cast<int>(id);
            std::string path;
            try {
                path = CResources::GetResourcesPath(category, number);
            } catch (const KeyNotFound&) {
                // Not an error, since an enum may contain values such as None that have no record.
                // The count below makes sure that not every id is skipped this way.
                continue; // no record for this id
            }
            count++;
            Object* record = CResources::Load<Object>(category, id);
            // Leaves just the lambda, so the rest of this category is skipped but the following
            // categories are still checked.
            ASSERT_TRUE(record) << path;
            EXPECT_EQ(IdOf(record), number) << path;
            // The id replaces the placeholder: item 1 needs the text Item.1.DisplayName.
            for (const std::string& key : texts)
                EXPECT_TRUE(CTranslation::Instance()->KeyExists(Format(key, number))) << Format(key, number);
        }
        EXPECT_GT(count, 0) << EnumName(category);
    };
    sweep(Category::Items, EItemId(), {"Item.{0}.DisplayName"});
    sweep(Category::Enemies, EAiId());
    sweep(Category::EnemyWeapons, EEnemyWeapon());
    sweep(Category::Abilities, EAbilityId(), {"Ability.{0}.Title", "Ability.{0}.Info"});
    sweep(Category::Scenes, ESceneId());
    sweep(Category::Chapters, EChapterId());
    sweep(Category::Debuffs, EDebuffType());
    sweep(Category::Champion, EChampionId(), {"Champion.{0}.DisplayName", "Champion.{0}.Description"});
    sweep(Category::Crate, ECrateType(), {"Menu.Chest.Name.{0}"});
    sweep(Category::EquipVisuals, EEquipVisual());
    sweep(Category::ItemBonuses, EItemSpecialBonus(), {"Menu.ItemDetail.SpecialBonus.{0}.Label"});
    sweep(Category::Rarities, ERarity(), {"Rarity.{0}"});
    sweep(Category::Skills, ESkillId(), {"Skill.{0}.Name", "Skill.{0}.Desc"});
    sweep(Category::Perks, EPerkId(), {"Perk.{0}.Name", "Perk.{0}.Desc"});
    sweep(Category::ArenaEvents, EArenaEvent());
    sweep(Category::Avatars, EAvatar());
    sweep(Category::AvatarFrames, EAvatarFrame());
    sweep(Category::Boosters, EBoosterId(), {"Booster.{0}.Title"});
    // These texts are checked for each number from 500 to 529, whether or not an enemy record with
    // that id exists.
    for (int boss = 500; boss < 530; boss++)
        EXPECT_TRUE(CTranslation::Instance()->KeyExists(Format("Showroom.Bosses.{0}", boss)));
}

TEST(Resources, WeaponsAndCompanionsAreFoundAfterForceInit) {
    TestWorld world;
    // Both lookups use tables that ForceInit fills. They have to be empty at this point, so tables
    // left over from an earlier test in the same process would make these two checks fail.
    EXPECT_THROW(CResources::GetWeaponConfig(EItemId::Weapon_Ak47), KeyNotFound);
    EXPECT_THROW(CResources::GetMinionConfig(EAiId::MinionDrone), KeyNotFound);
    CResources::ForceInit();
    // The second call is deliberate: repeating the initialisation must neither fail nor change
    // what the lookups return.
    CResources::ForceInit();
    // Compares pointers, so both ways have to lead to the same loaded record and not to two
    // copies.
    EXPECT_EQ(CResources::GetWeaponConfig(EItemId::Weapon_Ak47),
              CResources::GetItemConfig<CConfigItemWeapon>(EItemId::Weapon_Ak47));
    // The key is the id of the companion as an enemy type, but the result is its item record with
    // an item id of its own.
    EXPECT_EQ(CResources::GetMinionConfig(EAiId::MinionDrone)->itemId, EItemId::Minion_Drone);
}

TEST(Resources, ARecordOfAnotherTypeIsNullButStaysLoaded) {
    TestWorld world;
    // Asking for the wrong class gives null instead of an exception. The next line asks for the
    // same id with the right class and must still get the record.
    EXPECT_EQ(CResources::GetItemConfig<CConfigItemArmor>(EItemId::Weapon_Kar98), nullptr);
    EXPECT_TRUE(CResources::GetItemConfig<CConfigItemWeapon>(EItemId::Weapon_Kar98));
    // Announces the expected message before the call that causes it. The missing path itself gives
    // null.
    world.Expect("Nepovedlo se najít objekt na ceste Configs/Nowhere");
    EXPECT_EQ(CResources::LoadObject("Configs/Nowhere"), nullptr);
}

// Has no behaviour of its own; it is there because a routine needs a component to run on.
class CPreloader : public Component {
    DESCRIBED(CPreloader)
};
DESCRIBE(CPreloader, Component)
END

TEST(Resources, PreloadingKeepsRecordsThatAreAlreadyLoaded) {
    TestWorld world;
    RoutineHandle preload = world.Spawn<CPreloader>().StartRoutine(CResources::PreloadAsync());
    // Loaded after the preloading routine was started and before the world makes its first step,
    // so the routine later comes across a record that is already there.
    auto* ak47 = CResources::GetItemConfig<CConfigItemWeapon>(EItemId::Weapon_Ak47);
    ASSERT_TRUE(ak47);
    // The limit of 2000 frames turns a routine that never ends into a failed check below instead
    // of an endless loop.
    for (int frame = 0; preload.IsRunning() && frame < 2000; frame++)
        world.Step();
    EXPECT_FALSE(preload.IsRunning());
    // The pointer must be the same as before. If preloading replaced the record, code that got it
    // earlier would go on working with another object than the rest of the game.
    EXPECT_EQ(CResources::GetItemConfig<CConfigItemWeapon>(EItemId::Weapon_Ak47), ak47);
}

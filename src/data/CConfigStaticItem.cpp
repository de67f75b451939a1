/*
 * Fills the item catalogue and the level costs when it is constructed. The constant tables
 * describe minions, weapons, attachments and super items one by one, but armour as sets of three
 * pieces. The constructor sets the highest level of each rarity, adds the items through AddItem,
 * and then appends the cost of each level in ascending order. The base class answers the queries
 * on this data, and calls back GetPartsCountForLevel to add up parts.
 */
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"

namespace {
using I = EItemId;
using Rarity = ERarity;
using B = EItemSpecialBonus;

struct SItemRow {
    I id;
    // Cast to EChapterId by the constructor, so it must be the numeric value of the chapter.
    int unlockChapter;
    Rarity rarity;
    EItemType type;
    bool premium = false;
    // A row without a bonus leaves these at their defaults. The constructor looks at the second
    // one first, so an item with a single bonus must have it in the first.
    CItemBonus bonus{}, second{};
};
constexpr SItemRow itemRows[] = {
    {I::Minion_Drone, 2, Rarity::Common, EItemType::Minion},
    {I::Minion_Wanderer, 2, Rarity::Common, EItemType::Minion},
    {I::Minion_Sherif, 3, Rarity::Uncommon, EItemType::Minion},
    {I::Minion_Soldier, 5, Rarity::Rare, EItemType::Minion},
    {I::Minion_DarkNun, 6, Rarity::Rare, EItemType::Minion},
    {I::Minion_Bloody, 7, Rarity::Epic, EItemType::Minion},
    {I::Minion_Biker, 8, Rarity::Epic, EItemType::Minion},
    {I::Minion_Sniper, 9, Rarity::Legendary, EItemType::Minion},
    {I::Minion_Mech, 11, Rarity::Mythic, EItemType::Minion},
    {I::Weapon_Mp5, 1, Rarity::Common, EItemType::Weapon},
    {I::Weapon_Stg44, 1, Rarity::Common, EItemType::Weapon},
    {I::Weapon_TechtronLaserM20, 1, Rarity::Common, EItemType::Weapon},
    {I::Weapon_Vector, 2, Rarity::Common, EItemType::Weapon},
    {I::Weapon_Kar98, 3, Rarity::Uncommon, EItemType::Weapon},
    {I::Weapon_M4a1, 3, Rarity::Uncommon, EItemType::Weapon},
    {I::Weapon_Ak47, 3, Rarity::Uncommon, EItemType::Weapon},
    {I::Weapon_PlasmaRifleSmall, 4, Rarity::Uncommon, EItemType::Weapon},
    {I::Weapon_HughesRocketRifle, 5, Rarity::Rare, EItemType::Weapon},
    {I::Weapon_P90, 5, Rarity::Rare, EItemType::Weapon},
    {I::Weapon_Scar, 5, Rarity::Rare, EItemType::Weapon},
    {I::Weapon_M24Sniper, 6, Rarity::Rare, EItemType::Weapon},
    {I::Weapon_TechtronLaserM50, 7, Rarity::Epic, EItemType::Weapon},
    {I::Weapon_PlasmaRifle, 8, Rarity::Epic, EItemType::Weapon},
    {I::Weapon_Rifle3000, 9, Rarity::Legendary, EItemType::Weapon},
    {I::Weapon_Smg3000, 10, Rarity::Legendary, EItemType::Weapon},
    {I::Weapon_CommandoPlasmaRifle, 1, Rarity::Common, EItemType::Weapon, true},
    {I::Weapon_AlienLaserRifle, 3, Rarity::Uncommon, EItemType::Weapon, true},
    {I::Weapon_GoldenAK47, 3, Rarity::Uncommon, EItemType::Weapon, true},
    {I::Weapon_PhantomRocketLauncher, 3, Rarity::Uncommon, EItemType::Weapon, true},
    {I::Weapon_CasterPlasmaRifle, 3, Rarity::Uncommon, EItemType::Weapon, true},
    {I::Weapon_DragonPlasmaRifle, 5, Rarity::Rare, EItemType::Weapon, true},
    {I::Weapon_WidowmakerLaserRifle, 5, Rarity::Rare, EItemType::Weapon, true},
    {I::Weapon_GhostbusterRocketLauncher, 7, Rarity::Epic, EItemType::Weapon, true},
    {I::Weapon_MutantPlasmaRifle, 7, Rarity::Epic, EItemType::Weapon, true},
    {I::Weapon_SpiderPlasmaRifle, 9, Rarity::Legendary, EItemType::Weapon, true},
    {I::Weapon_SnakePremiumLaser, 9, Rarity::Legendary, EItemType::Weapon, true},
};
// Kept apart from itemRows so that the armour can be added between the two tables. The order of
// adding is the order of allItemIds and of the lists by rarity.
constexpr SItemRow laterItems[] = {
    {I::Attachment_JokerCard, 2, Rarity::Common, EItemType::Attachment, false, {B::MinionsDamage, 0.05f}},
    {I::Attachment_TeddyBear, 2, Rarity::Common, EItemType::Attachment, false, {B::MinionsCriticalChance, 0.05f}},
    {I::Attachment_Injection, 2, Rarity::Common, EItemType::Attachment, false, {B::HealingFromFirstAidKit, 0.2f}},
    {I::Attachment_Scissors, 3, Rarity::Uncommon, EItemType::Attachment, false, {B::CriticalChance, 0.1f}},
    {I::Attachment_Lighter, 3, Rarity::Uncommon, EItemType::Attachment, false, {B::CriticalDamage, 0.2f}},
    {I::Attachment_BulletClip, 3, Rarity::Uncommon, EItemType::Attachment, false, {B::WeaponReloadTime, 0.1f}},
    {I::Attachment_GasMask, 5, Rarity::Rare, EItemType::Attachment, false, {B::MinionsDamage, 0.3f}},
    {I::Attachment_9VBattery, 5, Rarity::Rare, EItemType::Attachment, false, {B::MinionsCriticalChance, 0.3f}},
    {I::Attachment_Bible, 5, Rarity::Rare, EItemType::Attachment, false, {B::HealingFromFirstAidKit, 0.3f}},
    {I::Attachment_Wallet, 5, Rarity::Rare, EItemType::Attachment, false, {B::SilverBoost, 0.1f}},
    {I::Attachment_LaserSight, 7, Rarity::Epic, EItemType::Attachment, false, {B::CriticalChance, 0.2f}},
    {I::Attachment_Glasses, 7, Rarity::Epic, EItemType::Attachment, false, {B::CriticalDamage, 0.4f}},
    {I::Attachment_Compass, 6, Rarity::Rare, EItemType::Attachment, false, {B::ScrapBoost, 0.1f}},
    {I::Attachment_AmmoBelt, 8, Rarity::Epic, EItemType::Attachment, false, {B::WeaponReloadTime, 0.2f}},
    {I::Attachment_BossTotem, 8, Rarity::Epic, EItemType::Attachment, false, {B::DamageToBoss, 0.15f}},
    {I::Attachment_Flask,
     9,
     Rarity::Legendary,
     EItemType::Attachment,
     false,
     {B::MinionsDamage, 0.2f},
     {B::HealingFromFirstAidKit, 0.2f}},
    {I::Attachment_Wrench,
     10,
     Rarity::Legendary,
     EItemType::Attachment,
     false,
     {B::MinionsCriticalChance, 0.2f},
     {B::HealingFromFirstAidKit, 0.2f}},
    {I::Attachment_Radio, 11, Rarity::Mythic, EItemType::Attachment, false, {B::CriticalDamage, 0.5f}},
    {I::Attachment_Flashlight, 12, Rarity::Mythic, EItemType::Attachment, false, {B::WeaponReloadTime, 0.5f}},
    {I::SuperItem_FreezeWave, 5, Rarity::Rare, EItemType::SuperItem},
    {I::SuperItem_Grenade, 5, Rarity::Rare, EItemType::SuperItem},
    {I::SuperItem_TimeMachine, 5, Rarity::Rare, EItemType::SuperItem},
    {I::SuperItem_Psycho, 5, Rarity::Rare, EItemType::SuperItem},
    {I::SuperItem_AutomatedTurret, 6, Rarity::Rare, EItemType::SuperItem},
    {I::SuperItem_Boxer, 7, Rarity::Epic, EItemType::SuperItem},
    {I::SuperItem_MolotovCoctail, 8, Rarity::Epic, EItemType::SuperItem},
    {I::SuperItem_Blades, 9, Rarity::Legendary, EItemType::SuperItem},
};

// A vest, trousers and boots. The vest has a larger bonus.
struct SArmourSet {
    // The trousers and boots have no entry of their own: their ids are this value plus 1 and plus
    // 2. The three must stay consecutive in EItemId, in this order.
    I vest;
    int unlockChapter;
    Rarity rarity;
    B bonus;
    // The second value is for each of the other two pieces. The cloth set carries 0.06 + 0.03 +
    // 0.03 = 0.12 in all.
    float ofVest, ofOthers;
};
constexpr SArmourSet armour[] = {
    {I::Armor_ClothVest, 1, Rarity::Common, B::ProjectileResistance, 0.06f, 0.03f},
    {I::Armor_LeatherVest, 2, Rarity::Common, B::CollisionResistance, 0.06f, 0.03f},
    {I::Armor_AdvancedLeatherVest, 3, Rarity::Uncommon, B::Dodge, 0.04f, 0.02f},
    {I::Armor_KevlarVest, 4, Rarity::Uncommon, B::DamageResistance, 0.08f, 0.04f},
    {I::Armor_SwatVest, 5, Rarity::Rare, B::ProjectileResistance, 0.10f, 0.05f},
    {I::Armor_MetalVest, 6, Rarity::Rare, B::CollisionResistance, 0.10f, 0.05f},
    {I::Armor_AdvancedMetalVest, 7, Rarity::Epic, B::Dodge, 0.08f, 0.04f},
    {I::Armor_EnergoVest, 8, Rarity::Epic, B::DamageResistance, 0.12f, 0.06f},
    {I::Armor_PowerVest, 9, Rarity::Legendary, B::DamageResistance, 0.13f, 0.07f},
    {I::Armor_AdvancedPowerVest, 11, Rarity::Mythic, B::Dodge, 0.13f, 0.07f},
};

// The first nine levels need few parts. After that, several levels in a row need the same number.
constexpr int firstAmounts[] = {1, 2, 4, 6, 8, 10, 10, 10, 10};
struct SStepRow {
    // How many levels in a row share this number of parts.
    int levels;
    int amount;
    int silver; // for the first of these levels
    // Added for each further level of the row: 15000 with a step of 2500 gives 15000, 17500,
    // 20000, 22500 and 25000.
    int silverStep;
    int gold;
};
// Fourteen rows of five levels and the nine first levels make 79 costs, as many as the highest
// level that GetMaxLevelItem returns for Transcendent, 80 - 1. If a rarity gets a higher limit,
// this table has to grow with it.
constexpr SStepRow steps[] = {
    {5, 15, 700, 200, 1},       {5, 20, 1700, 200, 1},      {5, 25, 3000, 500, 1},      {5, 30, 6500, 1500, 2},
    {5, 40, 15000, 2500, 2},    {5, 50, 28000, 3000, 2},    {5, 70, 44000, 4000, 2},    {5, 100, 65000, 5000, 2},
    {5, 150, 90000, 5000, 0},   {5, 200, 120000, 10000, 0}, {5, 250, 170000, 10000, 0}, {5, 300, 220000, 10000, 0},
    {5, 350, 270000, 10000, 0}, {5, 400, 360000, 50000, 0},
};
} // namespace

CConfigStaticItem::CConfigStaticItem() {
    // Grows by 10 for each rarity, from 20 for Common to 80 for Transcendent, so the order of the
    // list below decides the limits.
    int maxLevel = 20;
    for (ERarity rarity : {ERarity::Common, ERarity::Uncommon, ERarity::Rare, ERarity::Epic, ERarity::Legendary,
                           ERarity::Mythic, ERarity::Transcendent}) {
        AddRarityMaxLevel(rarity, maxLevel);
        maxLevel += 10;
    }

    // Adds one row as an item and gives it two bonuses, one or none. The reference stays valid
    // while other items are added, because the map holds each item through a pointer.
    auto add = [this](const SItemRow& row) {
        CItemData& item =
            AddItem(row.id, static_cast<EChapterId>(row.unlockChapter), row.rarity, row.type, row.premium);
        // Two bonuses have to be set in one call, as each setter replaces the whole list.
        if (row.second.BonusType != B::None)
            item.SetItemBonuses(row.bonus.BonusType, row.bonus.Value, row.second.BonusType, row.second.Value);
        else if (row.bonus.BonusType != B::None)
            item.SetItemBonus(row.bonus.BonusType, row.bonus.Value);
    };
    for (const SItemRow& row : itemRows)
        add(row);
    // Each set becomes three items that share chapter, rarity and kind of bonus. Piece 0 is the
    // vest and gets the larger value: the SWAT vest has 0.10, its trousers and boots 0.05 each.
    for (const SArmourSet& set : armour)
        for (int piece = 0; piece < 3; piece++)
            add({static_cast<I>(static_cast<int>(set.vest) + piece),
                 set.unlockChapter,
                 set.rarity,
                 EItemType::Armor,
                 false,
                 {set.bonus, piece == 0 ? set.ofVest : set.ofOthers}});
    for (const SItemRow& row : laterItems)
        add(row);

    // The first nine levels cost 100, 150 and so on up to 500 silver, with 1 gold each.
    int silver = 100;
    for (int amount : firstAmounts) {
        AddLevelUpThreshold(amount, silver, 1);
        silver += 50;
    }
    // Thresholds are stored by position, so these must come after the first nine and in the order
    // of the rows. The first row continues with 700, 900, 1100, 1300 and 1500 silver.
    for (const SStepRow& step : steps)
        for (int i = 0; i < step.levels; i++)
            AddLevelUpThreshold(step.amount, step.silver + i * step.silverStep, step.gold);
}

// Takes the level as it is and doesn't check it against the limit of the rarity.
// GetRemainingPartsCount stops at that limit itself.
int CConfigStaticItem::GetPartsCountForLevel(int level, ERarity) const { return GetLevelUpThreshold(level).amount; }

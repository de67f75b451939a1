/*
 * Works out the id under which a test script finds an element of the menus. An authored id is
 * returned as it is, while the two placeholder ids are resolved at each call from the cell on the
 * same element. Equipment goes through a table, champions through arithmetic on two enums.
 * Whatever can't be resolved keeps its placeholder.
 */
#include "menus/CAutomaticTestItem.h"
#include "data/ids/EItemId.h"
#include "menus/champions/CChampSelectButton.h"
#include "menus/gear/CInventoryItem.h"

DESCRIBE(CAutomaticTestItem, CExtendedBehaviour)
    FIELDS(objectId)
END

using enum EAutomaticTestObject;

// An item needs an entry in this table to get an id of its own; the others share the placeholder.
static EAutomaticTestObject NameOf(EItemId wanted) {
    constexpr std::pair<EItemId, EAutomaticTestObject> names[] = {
        {EItemId::Weapon_Mp5, InventoryWeaponMp5Button},
        {EItemId::Weapon_Rifle3000, InventoryWeaponRifle3000Button},
        {EItemId::Weapon_Smg3000, InventoryWeaponSmg3000Button},
        {EItemId::Armor_PowerVest, InventoryArmorPowerVest},
        {EItemId::Armor_PowerPants, InventoryArmorPowerPants},
        {EItemId::Armor_PowerBoots, InventoryArmorPowerBoots},
        {EItemId::Attachment_Flask, InventoryOtherFlask},
        {EItemId::Attachment_Wrench, InventoryOtherWrench},
        {EItemId::Minion_Bloody, InventoryMinionBloody},
        {EItemId::Minion_Sniper, InventoryMinionSniper},
        {EItemId::SuperItem_Blades, InventoryOtherSuperWeaponKnives},
    };
    for (const auto& [item, name] : names)
        if (item == wanted)
            return name;
    return EquipmentPlaceholderId;
}

// Relies on both enums listing the champions in the same order without gaps: the champion two
// after Champ1YoungPriest gets the id two after ChampionYoungPriest. Numbers outside the range up
// to ChampionExorcist give the placeholder.
static EAutomaticTestObject NameOf(EChampionId champion) {
    const int number = static_cast<int>(champion) - static_cast<int>(EChampionId::Champ1YoungPriest);
    const int name = static_cast<int>(ChampionYoungPriest) + number;
    return number >= 0 && name <= static_cast<int>(ChampionExorcist) ? static_cast<EAutomaticTestObject>(name)
                                                                     : ChampionPlaceholderId;
}

EAutomaticTestObject CAutomaticTestItem::ObjectId() const {
    // Without such a cell the pointer is null, and the placeholder itself is returned at the end.
    if (const auto* cell = objectId == EquipmentPlaceholderId ? Get<CInventoryItem>() : nullptr)
        return NameOf(cell->ItemId());
    if (const auto* niche = objectId == ChampionPlaceholderId ? Get<CChampSelectButton>() : nullptr)
        return NameOf(niche->ChampionId());
    return objectId;
}

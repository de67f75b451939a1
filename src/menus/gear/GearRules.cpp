/*
 * Answers how items are ordered, where they fit, what an upgrade costs and why it is refused. The
 * answers come from the item table, the item configs and the account, and no results are kept
 * here. CheckUpgrade gives the reason, which TextKey turns into a text key.
 */
#include "menus/gear/GearRules.h"
#include "account/CLocalUserInfo.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemMinion.h"
#include "platform/core/Errors.h"
#include <tuple>

int GearRules::Compare(EItemId a, EItemId b) {
    // Tuples compare from left to right. Rarity and power are negated to put high values first:
    // rarity 3 becomes -3 and precedes -2. The id comes last, so different items never tie. An
    // item without a config counts with group and power 0.
    auto rank = [](EItemId id) {
        const CConfigStaticItem& table = CConfigGameValues::items();
        const auto* config = CResources::GetItemConfig<CConfigItemBase>(id);
        return std::tuple(-static_cast<int>(table.GetRarityItem(id)), config ? config->orderGroup : 0,
                          config ? -config->GetPower(table.GetMaxLevelItem(id)) : 0, static_cast<int>(id));
    };
    const auto order = rank(a) <=> rank(b);
    return order < 0 ? -1 : order > 0 ? 1 : 0;
}

std::span<const EEquipmentSlotId> GearRules::SlotsFor(EItemId item) {
    using enum EEquipmentSlotId;
    // Static, because the returned spans point into it. The offsets below depend on this order,
    // for example Belt1 at 4 and Minion1 at 6.
    static constexpr EEquipmentSlotId all[] = {Gun, Torso, Legs, Boots, Belt1, Belt2, Minion1, Minion2, SuperItem};
    const std::span<const EEquipmentSlotId> slots = all;
    const auto* data = CConfigGameValues::items()[item];
    Require(data, "Unknown item");
    switch (data->type) {
    case EItemType::Weapon:
        return slots.subspan(0, 1);
    case EItemType::Armor: {
        const auto* armor = CResources::GetItemConfig<CConfigItemArmor>(item);
        const auto type = armor ? armor->armorType : EArmorType::None;
        // The armour type is used as an offset, so Torso, Legs and Boots must have the values 1, 2
        // and 3. Armour without a config becomes None, which has to lie outside this range.
        Require(type >= EArmorType::Torso && type <= EArmorType::Boots, "Invalid item type");
        return slots.subspan(static_cast<size_t>(type), 1);
    }
    case EItemType::Attachment:
        return slots.subspan(4, 2);
    case EItemType::Minion:
        return slots.subspan(6, 2);
    case EItemType::SuperItem:
        return slots.subspan(8, 1);
    default:
        throw AssertionError("Invalid item type");
    }
}

int GearRules::FinalUpgradePrice(int level) {
    // Each perk that the player has adds 1, so the count runs from 0 to 2.
    const int perks = Account().HasPerk(EPerkId::Businessman) + Account().HasPerk(EPerkId::Businessman2);
    return CAccountRules::GetUpgradePrice(CConfigGameValues::items().GetLevelUpThreshold(level), perks);
}

GearRules::ERefusal GearRules::CheckUpgrade(EItemId id) {
    const auto* own = Account().items[id];
    if (!own)
        return ERefusal::NotOwned;
    // The first obstacle wins. The maximum level is tested before a threshold is looked up, and
    // parts come before silver: with 15 of 20 parts and too little silver, the answer is
    // NotEnoughParts. Having exactly the needed amount is enough.
    return own->IsMaxedOut()                                                                ? ERefusal::MaxedOut
           : own->Parts < CConfigGameValues::items().GetLevelUpThreshold(own->Level).amount ? ERefusal::NotEnoughParts
           : Account().Silver() < FinalUpgradePrice(own->Level)                             ? ERefusal::NotEnoughSilver
                                                                                            : ERefusal::None;
}

const char* GearRules::TextKey(ERefusal refusal, EItemId id) {
    switch (refusal) {
    case ERefusal::None:
    case ERefusal::NotOwned:
        return "";
    case ERefusal::MaxedOut:
        // The typed lookup gives null for items of other kinds, which selects the general text.
        return CResources::GetItemConfig<CConfigItemMinion>(id) ? "Menu.Equip.Tooltip.Upgrade.MinionMaxedOut"
                                                                : "Menu.Equip.Tooltip.Upgrade.ItemMaxedOut";
    case ERefusal::NotEnoughParts:
        return "Menu.Equip.Tooltip.Upgrade.NotEnoughParts";
    case ERefusal::NotEnoughSilver:
        return "Menu.Equip.Tooltip.Upgrade.NotEnoughSilver";
    }
    return "";
}

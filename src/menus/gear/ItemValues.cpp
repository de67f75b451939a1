/*
 * Turns item configs into rows, main values and bonus texts for the menus. ValuesOf finds the kind
 * of item by casting and fills a ValueList, whose Finish adds the power row and gives the rows
 * away. MainValueOf reduces an item to one heading with a number for each of three levels. Both
 * read the config's own formulas, so the menus need no knowledge of item kinds.
 */
#include "menus/gear/ItemValues.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CItemBonus.h"
#include "data/CResources.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemAttachment.h"
#include "data/records/CConfigItemBonus.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"

using Row = CItemDetailRow::RowType;

namespace {
// Collects rows in the order of the calls, which is the order of the result. It only refers to the
// item, so the item must outlive it.
class ValueList {
public:
    ValueList(const CConfigItemBase& item, int level)
        : item(item), level(level), maxLevel(CConfigGameValues::items().GetMaxLevelItem(item.itemId)) {}

    // A value that grows with the level. At the maximum level, the row shows neither the next gain nor the maximum.
    template <class F> void Growing(Row type, F at, float step) {
        // Example with maximum level 5: at level 3 the row holds the value at 3, the step and the
        // value at 5. At level 5 it holds only the current value, and NAN stands for the other
        // two.
        const bool isMaxLevel = level >= maxLevel;
        Add({type, at(level), isMaxLevel ? NAN : step, isMaxLevel ? NAN : at(maxLevel)});
    }
    // Upgrade and maximum keep their default NAN, since the value doesn't depend on the level.
    void Fixed(Row type, float value, bool hasPerk = false) {
        Add({.type = type, .current = value, .hasPerk = hasPerk});
    }
    void Bonuses() {
        // Only the first bonus gets the divider, which is found by comparing addresses. An item
        // without data or bonuses adds no rows.
        if (const auto* data = CConfigGameValues::items()[item.itemId])
            for (const CItemBonus& bonus : data->itemBonuses)
                Add({.current = bonus.Value, .bonus = bonus.BonusType, .isBelowLine = &bonus == &data->itemBonuses[0]});
    }
    std::vector<SItemValue> Finish() {
        // The gain is the difference between two levels: 120 now and 135 next gives 15. At the
        // maximum level, Growing discards it.
        auto power = [this](int at) { return static_cast<float>(item.GetPower(at)); };
        Growing(Row::Power, power, power(level + 1) - power(level));
        // Marks the power row that was just added, so power is set apart at the end for each kind
        // of item.
        rows.back().isBelowLine = true;
        // Moves the rows out, so Finish must be the last call on the list.
        return std::move(rows);
    }

private:
    void Add(SItemValue row) { rows.push_back(row); }

    const CConfigItemBase& item;
    int level, maxLevel;
    std::vector<SItemValue> rows;
};
} // namespace

std::vector<SItemValue> ValuesOf(const CConfigItemBase& item, int level) {
    ValueList values(item, level);
    if (const auto* weapon = dynamic_cast<const CConfigItemWeapon*>(&item)) {
        values.Growing(
            Row::Damage, [&](int at) { return weapon->GetDamageByLevel(at); }, weapon->damageIncreaseByLevel);
        values.Fixed(Row::AttackSpeed, weapon->attackSpeed);
        // Chargeable weapons show their charge time in place of magazine and reload time.
        if (weapon->weaponType == EPlayerWeaponType::Chargeable) {
            values.Fixed(Row::Charge, weapon->GetChargeDuration());
        } else {
            // The perk only marks the row here; the number is the config's own.
            values.Fixed(Row::MagazineSize, static_cast<float>(weapon->maxAmmo),
                         Account().HasPerk(EPerkId::NotEnoughBullets));
            values.Fixed(Row::ReloadTime, weapon->reloadDuration);
        }
    } else if (const auto* armor = dynamic_cast<const CConfigItemArmor*>(&item)) {
        // Armour has no step field in use here, so the gain is taken from levels 0 and 1 and shown
        // for every level below the maximum. Example: 100 and 108 give 8. This fits only health
        // that grows evenly.
        values.Growing(
            Row::MaxHealth, [&](int at) { return armor->GetHealthByLevel(at); },
            armor->GetHealthByLevel(1) - armor->GetHealthByLevel(0));
        values.Bonuses();
    } else if (const auto* attachment = dynamic_cast<const CConfigItemAttachment*>(&item)) {
        values.Growing(
            Row::Damage, [&](int at) { return attachment->GetDamageByLevel(at); }, attachment->DamageIncreaseByLevel);
        values.Bonuses();
    } else if (const auto* minion = dynamic_cast<const CConfigItemMinion*>(&item)) {
        values.Growing(
            Row::Damage, [&](int at) { return minion->GetDamageByLevel(at); }, minion->damageIncreaseByLevel);
        values.Fixed(Row::AttackSpeed, minion->attackSpeedInSecs, Account().HasPerk(EPerkId::GoodBunch));
        values.Fixed(Row::MoveSpeed, minion->moveSpeed);
    } else if (const auto* super = dynamic_cast<const CConfigItemSuper*>(&item)) {
        using Bonus = CConfigItemSuper::ESuperItemBonus;
        // A super item without a bonus shows just its recharge speed and power.
        if (const Bonus bonus = super->bonus.id; bonus != Bonus::None)
            values.Growing(
                bonus == Bonus::Damage ? Row::Damage : Row::Duration,
                [&](int at) { return super->GetBonusValue(bonus, at); }, super->bonus.increaseByLevel);
        values.Fixed(Row::RechargeSpeed, super->rechargeSpeed);
    } else {
        // A new kind of item needs its own branch above, or it ends here.
        throw AssertionError("Unknown item type");
    }
    return values.Finish();
}

SMainValue MainValueOf(const CConfigItemBase& item, std::array<int, 3> levels) {
    // Calls the given formula once per level, so values[i] belongs to levels[i].
    auto make = [&](std::string_view key, auto at) {
        SMainValue value{CTranslation::Instance()->GetText(key)};
        for (size_t i = 0; i < levels.size(); i++)
            value.values[i] = at(levels[i]);
        return value;
    };
    // Skills and slow weapons lead to many digits that tell the player nothing.
    auto rounded = [](float value) { return static_cast<float>(RoundHalfEven(value)); };
    constexpr std::string_view perSecond = "Menu.ItemComparison.Label.DamagePerSecond";
    // Halves are rounded to the even neighbour: 12.5 becomes 12 and 13.5 becomes 14.
    if (const auto* weapon = dynamic_cast<const CConfigItemWeapon*>(&item))
        return make(perSecond, [&](int at) { return rounded(weapon->GetDPSByLevel(at)); });
    // Minion values are passed on without rounding, unlike those of the other kinds.
    if (const auto* minion = dynamic_cast<const CConfigItemMinion*>(&item))
        return make(perSecond, [&](int at) { return minion->GetDPSByLevel(at); });
    if (const auto* attachment = dynamic_cast<const CConfigItemAttachment*>(&item))
        return make("Menu.ItemDetail.Label.Damage", [&](int at) { return rounded(attachment->GetDamageByLevel(at)); });
    if (const auto* armor = dynamic_cast<const CConfigItemArmor*>(&item))
        return make("Menu.ItemDetail.Label.Health", [&](int at) { return rounded(armor->GetHealthByLevel(at)); });
    // Other kinds, such as super items, get the placeholder heading and three zeros instead of an
    // error.
    return {"-"};
}

std::string Describe(const CItemBonus& bonus) {
    constexpr std::string_view pattern = "+0.##;-0.##";
    // The key contains the number of the enum value, so renumbering the bonuses would select other
    // texts.
    const std::string key = "Menu.ItemDetail.SpecialBonus." + ToText(static_cast<int>(bonus.BonusType)) + ".Label";
    const CConfigItemBonus* config = CResources::GetItemBonus(bonus.BonusType);
    // A bonus is a share unless its config says that it is absolute. A share of 0.125 becomes
    // "+12.5%", while an absolute 5 becomes "+5". A missing config counts as a share.
    const bool isShare = !config || !config->isAbsolute;
    return CTranslation::Instance()->GetText(key) + " " + ToText(bonus.Value * (isShare ? 100 : 1), pattern) +
           (isShare ? "%" : "");
}

/*
 * Finds good equipment for an account by trying it on, and expresses its strength as health and
 * damage. Take copies the server's record into a local account; Equip then changes that account's
 * loadout and weighs it after each change. Weigh, Share and Equipped describe whatever loadout is
 * there at the moment, so their answers depend on the last Take and Equip.
 */
#include "bench/pace/CGearEvaluator.h"
#include "app/config/CGearRequirement.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemWeapon.h"
#include "net/records/CTransportUserInfo.h"
#include "run/CInitialPlayerInfo.h"

void CGearEvaluator::Take(const CTransportUserInfo& record, bool isForged) {
    account.playerLevel = record.level;
    account.totalGamesPlayed = record.playedGamesCount;
    account.scrapBoost = record.scrapBoost;
    account.playerProgress.Replace(record.playerProgress, false);
    account.champs = CLocalInfoChamps(record.champions);
    account.skills = CLocalInfoSkills(record.skills);
    // Perks are added one by one, so those of the previous record have to go first.
    account.perks = {};
    for (const STransportPerk& perk : record.perks)
        account.perks.Add(perk.id);
    account.items = CLocalInfoItems(record.items);
    // Has to happen before Equip, which weighs the items at these levels.
    if (isForged)
        for (auto& [id, item] : account.items.items)
            item.Level = item.GetMaxUpgradeLevel();
    account.loadout.Replace(record.inventorySlots, record.selectedChampion);
}

// Goes through the slots once and keeps the best item for each, judged together with what the
// other slots hold at that moment. The champion is chosen last, for the finished equipment.
void CGearEvaluator::Equip() {
    using enum EEquipmentSlotId;
    auto fits = [](EEquipmentSlotId slot, EItemId id) {
        const auto* armour = CResources::GetItemConfig<CConfigItemArmor>(id);
        switch (CConfigGameValues::items()[id]->type) {
        case EItemType::Weapon:
            return slot == Gun;
        case EItemType::Armor:
            // Compares distances from the torso, so the slots for armour and the types of armour
            // must stay in the same order.
            return static_cast<int>(slot) - static_cast<int>(Torso) ==
                   static_cast<int>(armour->armorType) - static_cast<int>(EArmorType::Torso);
        case EItemType::Attachment:
            return slot == Belt1 || slot == Belt2;
        case EItemType::Minion:
            return slot == Minion1 || slot == Minion2;
        // Whatever has no slot of its own kind counts as a super item.
        default:
            return slot == SuperItem;
        }
    };
    // As a product, 200 health with 30 damage is worth as much as 100 with 60.
    auto worth = [this] {
        const SWorth worth = Weigh();
        return worth.health * worth.damage;
    };
    for (EEquipmentSlotId slot : {Gun, Torso, Legs, Boots, Belt1, Belt2, Minion1, Minion2, SuperItem}) {
        EItemId& equipped = account.loadout[slot];
        // Emptied before the test, so a closed slot stays empty.
        equipped = EItemId::None;
        if (!account.loadout.IsSlotOpen(slot))
            continue;
        float most = 0;
        EItemId best = EItemId::None;
        for (const auto& [id, item] : account.items.items) {
            // The previous candidate has to be taken off first, or it would distort the test. An
            // item already in Belt1 is then refused for Belt2.
            equipped = EItemId::None;
            if (!fits(slot, id) || account.loadout.IsItemEquipped(id))
                continue;
            equipped = id;
            // super items can't be evaluated: take the one with the highest level
            const float now = slot == SuperItem ? static_cast<float>(item.Level + 1) : worth();
            // Of equals, the first stays. If nothing is worth more than 0, the slot remains empty.
            if (now > most)
                std::tie(most, best) = std::pair(now, id);
        }
        equipped = best;
    }
    // Pairs compare by worth first and by id if that is equal. The present champion stays if none
    // is worth more than 0.
    std::pair<float, EChampionId> first(0, account.loadout.Champ);
    for (const auto& [id, level] : account.champs.champs) {
        account.loadout.Champ = id;
        first = std::max(first, std::pair(worth(), id));
    }
    account.loadout.Champ = first.second;
}

// The account builds the hero from its loadout first, so each change of the loadout needs a new
// call.
CGearEvaluator::SWorth CGearEvaluator::Weigh() {
    account.GenerateInitialPlayerInfo();
    const CInitialPlayerInfo& hero = *account.GetPlayerInfoForBattle();
    // A missing bonus is 0 and so leaves the products below unchanged.
    auto bonus = [&](EItemSpecialBonus type) {
        auto* found = FindIn(hero.itemBonuses, type, &CInitialItemBonus::type);
        return found ? found->value : 0;
    };
    auto trained = [&](ESkillId skill) {
        return static_cast<float>(account.GetSkill(skill) + 1) * CConfigGameValues::skills()[skill].bonusValue;
    };
    // Shots a second, reloading included: 20 shots with pauses of 0.1 and a reload of 2 seconds
    // give 20 / (2 + 2) = 5.
    auto shots = [](float magazine, float pause, float reload) { return magazine / (magazine * pause + reload); };
    const CInventoryPlayerWeapon& gun = hero.weapons.front();
    const bool isCharged = gun.WeaponId() != EItemId::None &&
                           CResources::GetWeaponConfig(gun.WeaponId())->weaponType == EPlayerWeaponType::Chargeable;
    // Critical hits enter as their average: a chance of 0.2 with a bonus of 0.5 gives 1 + 0.2 *
    // 1.5 = 1.3.
    float damage = hero.damage.CombinedValue() *
                   shots(static_cast<float>(gun.MagazineSize()), hero.attackSpeed.CombinedValue(),
                         isCharged ? 0 : gun.ReloadDuration()) *
                   (1 + (hero.critChance + bonus(EItemSpecialBonus::CriticalChance)) *
                            (1 + bonus(EItemSpecialBonus::CriticalDamage)));
    for (const CInitialMinionInfo& friendly : hero.minions)
        damage += friendly.damage.baseValue *
                  (1 + trained(ESkillId::MinionDamage) + bonus(EItemSpecialBonus::MinionsDamage)) /
                  friendly.attackSpeed.baseValue;
    constexpr float half = 0.5f; // assumed share of damage from projectiles; the rest comes from collisions and traps
    // The share of damage that still reaches him; dividing by it turns protection into health. A
    // dodge chance of 0.1, resistance of 0.2 and projectile resistance of 0.1 leave 0.9 * 0.8 *
    // 0.95 = 0.684, so 1000 health count as about 1433.
    const float hurt = (1 - hero.dodgeChance) * (1 - bonus(EItemSpecialBonus::DamageResistance)) *
                       (1 - half * bonus(EItemSpecialBonus::ProjectileResistance)) *
                       (1 - half * bonus(EItemSpecialBonus::CollisionResistance));
    constexpr float newcomersHurt = 0.98f, newcomersCriticals = 1.05f;
    // Damage a second is turned back into damage a shot, at a reference rhythm of 23 / (23 * 0.4 +
    // 1.4) = 2.17 shots a second.
    return {hero.health.CombinedValue() * newcomersHurt / hurt, damage / shots(23, 0.4f, 1.4f) / newcomersCriticals};
}

// The geometric mean of both ratios: 1.44 times the health with exactly the damage gives 1.2. A
// surplus of one can make up for a lack of the other.
float CGearEvaluator::Share(const CGearRequirement& measure) {
    const SWorth worth = Weigh();
    return std::sqrt(worth.health / measure.health * worth.damage / measure.damage);
}

std::vector<EItemId> CGearEvaluator::Equipped() const {
    std::vector<EItemId> equipped;
    for (EEquipmentSlotId slot : EnumValues<EEquipmentSlotId>())
        if (slot != EEquipmentSlotId::None && account.loadout[slot] != EItemId::None)
            equipped.push_back(account.loadout[slot]);
    return equipped;
}

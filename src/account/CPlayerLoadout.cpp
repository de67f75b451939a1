/*
 * Keeps what the player wears and which champion is selected, synchronizes both with the server,
 * and derives battle stats and looks from them. Changes are made locally in equipped and Champ,
 * while equippedLast and ChampLast hold the state last taken from the server. SendToServer sends
 * the difference, and the answer passes through OnServerUpdated to Replace, which renews both
 * sides. Ownership is looked up in the account's items and champions, so these must be current
 * before a server state is applied. For a run, ApplyStatsToPlayerInfo adds up champion, gun,
 * armor, attachments, minions and bonuses in a fixed order.
 */
#include "account/CPlayerLoadout.h"
#include "account/CLocalUserInfo.h"
#include "app/IMainMenu.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticEquipment.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/SpecialBonuses.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigItemArmor.h"
#include "data/records/CConfigItemAttachment.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemWeapon.h"
#include "net/client/CServerHits.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/records/CTransportUsedEquipment.h"
#include "platform/core/Log.h"
#include "run/CInitialPlayerInfo.h"
#include <algorithm>

using enum EEquipmentSlotId;
static constexpr EEquipmentSlotId slots[] = {Gun, Torso, Legs, Boots, Belt1, Belt2, Minion1, Minion2, SuperItem};
// The order must follow EArmorType, because SlotOf uses the armor type less one as the index.
static constexpr EEquipmentSlotId armorSlots[] = {Torso, Legs, Boots};
static constexpr EEquipmentSlotId beltSlots[] = {Belt1, Belt2};
static constexpr EEquipmentSlotId minionSlots[] = {Minion1, Minion2};
static constexpr EChampionId firstChampion = EChampionId::Champ1YoungPriest;

size_t CPlayerLoadout::IndexOf(EEquipmentSlotId slot) {
    // The ids are turned into indexes by subtracting one. Without this check an id of 0 would wrap
    // around to the largest size_t and index far outside the array.
    Require(slot >= Gun && slot <= SuperItem, "Unknown equipment slot");
    return static_cast<size_t>(slot) - 1;
}

EEquipmentSlotId CPlayerLoadout::SlotOf(EArmorType armor) {
    Require(armor >= EArmorType::Torso && armor <= EArmorType::Boots, "Unknown Item type");
    return armorSlots[static_cast<size_t>(armor) - 1];
}

static EItemType TypeOfItem(EItemId id) {
    // An id without a config becomes None, which Equip and GetItemsForComparing answer with an
    // AssertionError.
    const auto* item = CConfigGameValues::items()[id];
    return item ? item->type : EItemType::None;
}

static EArmorType ArmorTypeOf(EItemId id) {
    const auto* armor = CResources::GetItemConfig<CConfigItemArmor>(id);
    return armor ? armor->armorType : EArmorType::None;
}

static int LevelOf(EItemId id) {
    // Level 0 is an owned item, so callers must compare with 0 and not treat the result as a bool.
    const auto* own = Account().items[id];
    return own ? own->Level : -1; // -1: not owned
}

// --- Equipment -------------------------------------------------------------------------------------------------------

bool CPlayerLoadout::IsItemEquipped(EItemId item) const { return item != EItemId::None && Contains(equipped, item); }

bool CPlayerLoadout::WeaponOnly() const {
    // Skips index 0, the gun. The gun slot itself isn't examined, so the result is also true if
    // nothing at all is equipped.
    return std::all_of(equipped.begin() + 1, equipped.end(), [](EItemId item) { return item == EItemId::None; });
}

bool CPlayerLoadout::IsSlotOpen(EEquipmentSlotId slot) const {
    const CConfigStaticEquipment& table = CConfigGameValues::equipment();
    const EChapterId reached = Account().playerProgress.MaxChapter;
    // Reaching the unlock chapter is enough, since the comparison includes equality. Slots that
    // aren't named here are open from the start.
    return slot == Belt2       ? Account().HasPerk(EPerkId::SecondAttachment)
           : slot == Minion1   ? reached >= table.FirstCompanionUnlockChapter
           : slot == Minion2   ? reached >= table.SecondCompanionUnlockChapter
           : slot == SuperItem ? reached >= table.SuperItemUnlockChapter
                               : true;
}

bool CPlayerLoadout::IsSlotAvailable(EEquipmentSlotId slot) const {
    return IsSlotOpen(slot) && (*this)[slot] == EItemId::None;
}

// The result has one entry per slot that the item could go into, and an entry is EItemId::None if
// that slot is empty. Armor without a config has no slot and fails in SlotOf.
std::vector<EItemId> CPlayerLoadout::GetItemsForComparing(EItemId selectedItem) const {
    switch (TypeOfItem(selectedItem)) {
    case EItemType::Weapon:
        return {(*this)[Gun]};
    case EItemType::Minion:
        return {(*this)[Minion1], (*this)[Minion2]};
    case EItemType::Attachment:
        return {(*this)[Belt1], (*this)[Belt2]};
    case EItemType::Armor:
        return {(*this)[SlotOf(ArmorTypeOf(selectedItem))]};
    case EItemType::SuperItem:
        return {(*this)[SuperItem]};
    default:
        throw AssertionError("Unknown Item type");
    }
}

void CPlayerLoadout::CheckConsistency() {
    // An item that the account doesn't own is taken off, except in the SuperItem slot, which is
    // left as it is. Only equipped changes here, not equippedLast.
    for (EEquipmentSlotId slot : slots)
        if (EItemId& item = (*this)[slot]; slot != SuperItem && item != EItemId::None && LevelOf(item) < 0) {
            Log::Warning("Inconsistency in equipment");
            item = EItemId::None;
        }
}

int CPlayerLoadout::GetTotalPower() {
    CheckConsistency();
    int power = 0;
    // An item without an entry in the account adds nothing. This matters for the super item, which
    // the check above doesn't remove.
    for (EItemId item : equipped)
        if (const auto* own = Account().items[item])
            power += own->Power();
    return power;
}

// --- Changing the equipment ------------------------------------------------------------------------------------------

void CPlayerLoadout::Equip(EItemId id, OnSlot onEquipFinalize) {
    // For items that fit into two slots, the player picks one in the menu. The offered slots are
    // static arrays, so the span stays valid after Equip has returned. The id and the callback are
    // copied for the same reason. Without a current menu nothing is equipped and the callback
    // isn't called.
    auto choose = [&](std::span<const EEquipmentSlotId> offered) {
        if (IMainMenu* menu = IMainMenu::Current())
            menu->ChooseSlot(offered, [id, onEquipFinalize](EEquipmentSlotId slot) {
                Account().loadout.EquipFinalize(slot, id, onEquipFinalize);
            });
    };
    switch (TypeOfItem(id)) {
    case EItemType::Weapon:
        return EquipFinalize(Gun, id, onEquipFinalize);
    case EItemType::Armor:
        return EquipFinalize(SlotOf(ArmorTypeOf(id)), id, onEquipFinalize);
    case EItemType::SuperItem:
        return EquipFinalize(SuperItem, id, onEquipFinalize);
    case EItemType::Minion:
        return choose(minionSlots);
    case EItemType::Attachment:
        return choose(beltSlots);
    default:
        throw AssertionError("Unknown Item type");
    }
}

void CPlayerLoadout::EquipFinalize(EEquipmentSlotId slot, EItemId item, const OnSlot& callback) {
    EItemId& current = (*this)[slot];
    // Choosing the item that is already there is no change, so the callback isn't called either.
    // Otherwise it runs after the slot is written and sees the new equipment.
    if (current == item)
        return;
    current = item;
    if (callback)
        callback(slot);
}

void CPlayerLoadout::Unequip(EItemId id, const OnSlot& onUnequip) {
    if (!IsItemEquipped(id))
        return Log::Warning("Attempting to unequip item, that is not equipped");
    // The loop doesn't stop at the first match: if Belt1 and Belt2 hold the same id, both are
    // emptied and the callback runs once for each.
    for (EEquipmentSlotId slot : slots)
        if (EItemId& current = (*this)[slot]; current == id) {
            current = EItemId::None;
            if (onUnequip)
                onUnequip(slot);
        }
}

void CPlayerLoadout::SelectChamp(EChampionId id) {
    // ChampLast keeps its value, so that SendToServer notices the new choice.
    Champ = id;
    Account().GenerateInitialPlayerInfo();
}

// --- Synchronization with the server ---------------------------------------------------------------------------------

void CPlayerLoadout::SendToServer() {
    // Contains only the slots that differ. A slot that was emptied is sent too, with EItemId::None
    // as its item.
    std::vector<STransportSlotInfo> changed;
    for (EEquipmentSlotId slot : slots)
        if ((*this)[slot] != GetLast(slot))
            changed.push_back({slot, (*this)[slot]});
    // A new champion alone is reason enough for a request, which then has an empty list of slots.
    if (changed.empty() && Champ == ChampLast)
        return;
    if (!Hits().IsConnected())
        return; // the session was lost: the game reconnects and gets the equipment from the server
    // The sent equipment and champion are copied into the handler, because the player may change
    // both before the answer comes. After an error nothing is updated here, so the next call finds
    // the same differences and sends them again.
    CPendingRequest().AskForAccount(
        [changed, champ = Champ, learnt = Account().tutorialState](auto... ends) {
            Hits().UpdateInventorySlotsRequest(changed, champ, learnt, ends...);
        },
        [sent = equipped, champ = Champ](const CUpdateInventorySlotsResponse& response) {
            Account().loadout.OnServerUpdated(response, sent, champ);
        },
        [] {});
}

// Slots that the player has changed since the request keep his choice, which is sent next time.
void CPlayerLoadout::OnServerUpdated(const CUpdateInventorySlotsResponse& response, const Slots& sent,
                                     EChampionId sentChamp) {
    // Copied first, since Replace overwrites the current choice as well as the last known state.
    const Slots chosen = equipped;
    const EChampionId chosenChamp = Champ;
    Replace(response.slots, response.selectedChampion);
    // Example: A was sent for Belt1, then the player chose B. Replace sets both equipped and
    // equippedLast to A, and this loop sets equipped back to B. The two differ again, so B goes
    // out with the next request. A slot with chosen equal to sent takes the server's item, even if
    // that is another one.
    for (size_t i = 0; i < equipped.size(); i++)
        if (chosen[i] != sent[i])
            equipped[i] = chosen[i];
    if (chosenChamp != sentChamp)
        Champ = chosenChamp;
}

void CPlayerLoadout::Clear() {
    // Both sides are reset together, so that the empty state doesn't count as a change by the
    // player.
    equipped = equippedLast = {};
    Champ = ChampLast = firstChampion;
}

void CPlayerLoadout::Replace(const std::vector<STransportSlotInfo>& newSlots, EChampionId champ) {
    // Slots that the server doesn't mention end up empty.
    Clear();
    // Unknown slot ids are skipped here, because IndexOf would fail on them. Items that the
    // account doesn't own are replaced by None.
    for (const STransportSlotInfo& slot : newSlots)
        if (Contains(slots, slot.id))
            equipped[IndexOf(slot.id)] = LevelOf(slot.itemId) < 0 ? EItemId::None : slot.itemId;
    // Copied after the filtering, so a dropped item isn't seen as a difference to send.
    equippedLast = equipped;
    // If the champion isn't owned, both fields keep the first champion from Clear.
    if (Account().champs.HasChamp(champ))
        Champ = ChampLast = champ;
}

// --- Stats for the battle --------------------------------------------------------------------------------------------

std::vector<CTransportUsedEquipment> CPlayerLoadout::GetEquipmentForBattle() const {
    std::vector<CTransportUsedEquipment> used;
    // Empty slots and items that aren't owned are left out, so the list may be shorter than the
    // number of slots.
    for (EEquipmentSlotId slot : slots)
        if (EItemId item = (*this)[slot]; LevelOf(item) >= 0)
            used.push_back({slot, item});
    return used;
}

namespace {
// Applies the equipment to the hero's stats.
struct SOutfit {
    // Champion must come first, because it replaces damage, chances and abilities, to which the
    // other methods add. Specials must follow Weapon, which resets the attack speed.
    CInitialPlayerInfo& info;

    void Champion(EChampionId id, int level) {
        const CConfigChampion* champion = CResources::GetChampionConfig(id);
        if (!champion)
            return;
        info.championId = id;
        info.moveSpeed.baseValue = champion->BaseMoveSpeed;
        // Health is added to the value that the caller has set, whereas damage in the next line
        // starts anew.
        info.health.baseValue += champion->GetHPByLevel(level);
        info.damage.baseValue = champion->GetDamageByLevel(level);
        info.critChance = champion->BaseCriticalChance;
        info.dodgeChance = champion->BaseDodgeChance;
        // Replaces the list, so abilities of minions can only be added afterwards. For a champion
        // without an ability the list stays unchanged.
        if (const CChampionData* data = CConfigGameValues::champions()[id]; data && data->Ability != EAbilityId::None)
            info.abilities = {data->Ability};
    }

    void Weapon(EItemId id, std::optional<int> level) { // empty: the highest
        const CConfigItemWeapon* weapon = CResources::GetItemConfig<CConfigItemWeapon>(id);
        if (!weapon)
            return;
        info.weapons = {CInventoryPlayerWeapon(weapon->maxAmmo, id, weapon->reloadDuration)};
        // Adds to the champion's damage: with 20 from the champion and 15 from the weapon, the
        // base value is 35.
        info.damage.baseValue += level ? weapon->GetDamageByLevel(*level) : weapon->GetDamageForMaxLevel();
        info.attackSpeed = {weapon->attackSpeed, 1};
    }

    void Armor(EItemId id, int level) {
        if (const auto* armor = CResources::GetItemConfig<CConfigItemArmor>(id))
            info.health.baseValue += armor->GetHealthByLevel(level);
    }

    void Attachment(EItemId id, int level) {
        if (const auto* attachment = CResources::GetItemConfig<CConfigItemAttachment>(id))
            info.damage.baseValue += attachment->GetDamageByLevel(level);
    }

    void Minion(EItemId id, int level) {
        const CConfigItemMinion* minion = CResources::GetItemConfig<CConfigItemMinion>(id);
        if (!minion)
            return;
        info.minions.push_back({.id = minion->aiId,
                                .moveSpeed = {minion->moveSpeed, 1},
                                .attackSpeed = {minion->attackSpeedInSecs, 1},
                                .damage = {minion->GetDamageByLevel(level), 1},
                                .critChance = 0});
        // Appended, so the champion's ability stays in the list.
        if (minion->ability != EAbilityId::None)
            info.abilities.push_back(minion->ability);
    }

    void Specials(const SpecialBonuses& bonuses) {
        info.itemBonuses.clear();
        for (const auto& [type, value] : bonuses) {
            switch (type) {
            case EItemSpecialBonus::CriticalChance:
                info.critChance += value;
                break;
            case EItemSpecialBonus::Dodge:
                info.dodgeChance += value;
                break;
            case EItemSpecialBonus::MaxHp:
                info.health.baseValue += value;
                break;
            case EItemSpecialBonus::Damage:
                info.damage.baseValue += value;
                break;
            case EItemSpecialBonus::AttackSpeed:
                // The modificator is 1 after Weapon, so a bonus of 0.1 leaves 0.9, and several
                // bonuses add up.
                info.attackSpeed.modificator -= value;
                break;
            default: // they take effect during the run
                break;
            }
            // Records each bonus, including those already added to the stats above. Code that
            // reads the list must not add these a second time.
            info.itemBonuses.push_back({type, value});
        }
    }
};
} // namespace

// Expects an info to which no outfit was applied yet: health and minions are added to what is
// there, so a second call would count them twice. An override tries out a champion or gun without
// changing the loadout; armor and attachments still count, but minions are left out.
void CPlayerLoadout::ApplyStatsToPlayerInfo(CInitialPlayerInfo& info, EChampionId overrideChamp, EItemId overrideGun) {
    const bool isOwnOutfit = overrideChamp == EChampionId::None && overrideGun == EItemId::None;
    if (isOwnOutfit)
        CheckConsistency();
    SOutfit outfit{info};

    const bool isTrying = overrideChamp != EChampionId::None;
    const EChampionId champion = isTrying ? overrideChamp : Champ;
    // A champion on trial has level 0. For the player's own, a negative level is raised to 0.
    outfit.Champion(champion, isTrying ? 0 : std::max(Account().champs[champion], 0));

    // A gun on trial is passed without a level and gets its highest damage. If the player's gun
    // slot has no owned item, the weapon in the info isn't touched.
    if (overrideGun != EItemId::None)
        outfit.Weapon(overrideGun, {});
    else if (int level = LevelOf((*this)[Gun]); level >= 0)
        outfit.Weapon((*this)[Gun], level);

    // Only armor and attachments are collected for the special bonuses; the gun and the minions
    // aren't passed on.
    std::vector<EItemId> bonusItems;
    for (EEquipmentSlotId slot : armorSlots)
        if (int level = LevelOf((*this)[slot]); level >= 0) {
            outfit.Armor((*this)[slot], level);
            bonusItems.push_back((*this)[slot]);
        }
    for (EEquipmentSlotId slot : beltSlots)
        if (int level = LevelOf((*this)[slot]); level >= 0) {
            outfit.Attachment((*this)[slot], level);
            bonusItems.push_back((*this)[slot]);
        }
    if (isOwnOutfit)
        for (EEquipmentSlotId slot : minionSlots)
            if (int level = LevelOf((*this)[slot]); level >= 0)
                outfit.Minion((*this)[slot], level);

    // The bonuses depend on the whole collection, so all champions of the account are passed with
    // their levels, not just the one in use.
    std::vector<SOwnedChampion> owned;
    for (const auto& [id, level] : Account().champs.champs)
        owned.push_back({id, level});
    outfit.Specials(GetSpecialBonuses(champion, owned, bonusItems));
    info.equipVisuals = GetAllVisuals(EChampionId::None, false);
}

// --- Appearance ------------------------------------------------------------------------------------------------------

CPlayerLoadout::SVisual CPlayerLoadout::GetVisual(ECustomizedCharacterPartId part, EChampionId overrideChampion,
                                                  bool overrideDefaults) const {
    const CConfigChampion* champion =
        CResources::GetChampionConfig(overrideChampion == EChampionId::None ? Champ : overrideChampion);
    // Without a champion config, default-constructed visuals are used, so the lookup below needs
    // no null check.
    const CConfigChampion::SDefaultVisuals own =
        champion ? champion->DefaultVisuals : CConfigChampion::SDefaultVisuals();
    // Uses the armor's visual if there is one at this index, otherwise the champion's plain one.
    // The returned item tells them apart: it is None for a plain visual.
    auto equipped = [&](EEquipmentSlotId slot, size_t index, EEquipVisual plain) -> SVisual {
        const EItemId item = overrideDefaults ? EItemId::None : (*this)[slot];
        const auto* armor = item == EItemId::None ? nullptr : CResources::GetItemConfig<CConfigItemArmor>(item);
        if (!armor || armor->equipVisual.size() <= index)
            return {plain, EItemId::None};
        return {armor->equipVisual[index], item};
    };
    switch (part) {
    case ECustomizedCharacterPartId::Headgear:
        return {own.Headgear, EItemId::None};
    case ECustomizedCharacterPartId::Head:
        return {own.Head, EItemId::None};
    case ECustomizedCharacterPartId::Torso:
        return equipped(Torso, 0, own.Torso);
    case ECustomizedCharacterPartId::Legs:
        return equipped(Legs, 0, own.Legs);
    case ECustomizedCharacterPartId::BootLeft:
        return equipped(Boots, 0, own.BootL);
    case ECustomizedCharacterPartId::BootRight:
        // Both boots come from one item, with the left at index 0 and the right at index 1. If the
        // item has only one visual, the right foot shows the champion's own boot.
        return equipped(Boots, 1, own.BootR);
    case ECustomizedCharacterPartId::None:
        break;
    }
    throw AssertionError("Parameter can't be none");
}

std::vector<EEquipVisual> CPlayerLoadout::GetAllVisuals(EChampionId overrideChamp, bool overrideDefaults) const {
    using enum ECustomizedCharacterPartId;
    std::vector<EEquipVisual> visuals;
    // The result has six entries in this order, whether armor is worn or not, so a position always
    // means the same part. Armor is hidden if the caller asks for it or wearArmorToGame is off.
    for (ECustomizedCharacterPartId part :
         {ECustomizedCharacterPartId::Head, Headgear, ECustomizedCharacterPartId::Torso,
          ECustomizedCharacterPartId::Legs, BootLeft, BootRight})
        visuals.push_back(GetVisual(part, overrideChamp, overrideDefaults || !wearArmorToGame).visual);
    return visuals;
}

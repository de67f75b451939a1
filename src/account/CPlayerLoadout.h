#pragma once
#include "data/ids/EArmorType.h"
#include "data/ids/EChampionId.h"
#include "data/ids/ECustomizedCharacterPartId.h"
#include "data/ids/EEquipVisual.h"
#include "data/ids/EEquipmentSlotId.h"
#include <array>
#include <functional>
#include <vector>

class CInitialPlayerInfo;
class CUpdateInventorySlotsResponse;
struct CTransportUsedEquipment;
struct STransportSlotInfo;
enum class EItemId : int32_t;

// The equipped items and the selected champion. Only changes since the last confirmation are sent to the server.
class CPlayerLoadout {
public:
    using OnSlot = std::function<void(EEquipmentSlotId)>;
    struct SVisual {
        EEquipVisual visual;
        EItemId item; // None: the champion's own clothes
    };

    EItemId operator[](EEquipmentSlotId slot) const { return equipped[IndexOf(slot)]; }
    EItemId& operator[](EEquipmentSlotId slot) { return equipped[IndexOf(slot)]; }
    EItemId GetLast(EEquipmentSlotId slot) const { return equippedLast[IndexOf(slot)]; }
    void SetLast(EEquipmentSlotId slot, EItemId item) { equippedLast[IndexOf(slot)] = item; }

    bool IsItemEquipped(EItemId item) const;
    bool IsSlotOpen(EEquipmentSlotId slot) const;
    bool IsSlotAvailable(EEquipmentSlotId slot) const; // unlocked and empty
    bool WeaponOnly() const;
    std::vector<EItemId> GetItemsForComparing(EItemId selectedItem) const; // the equipped items that it would replace
    int GetTotalPower(); // first takes off items that the player doesn't own

    // For companions and attachments, the player is asked for the slot first.
    void Equip(EItemId id, OnSlot onEquipFinalize = nullptr);
    void EquipFinalize(EEquipmentSlotId slot, EItemId item, const OnSlot& callback = nullptr);
    void Unequip(EItemId id, const OnSlot& onUnequip = nullptr); // called for each slot that contained it
    void SelectChamp(EChampionId id);

    void SendToServer();
    void Replace(const std::vector<STransportSlotInfo>& newSlots, EChampionId champ);
    void Clear();

    // For the battle. Slots with items that aren't owned are empty.
    std::vector<CTransportUsedEquipment> GetEquipmentForBattle() const;
    void ApplyStatsToPlayerInfo(CInitialPlayerInfo& info, EChampionId overrideChamp, EItemId overrideGun);

    // With overrideDefaults, the champion's default is visible instead of the equipped armour.
    SVisual GetVisual(ECustomizedCharacterPartId part, EChampionId overrideChampion, bool overrideDefaults) const;
    // Head, headgear, torso, legs and both boots, as visible in a battle.
    std::vector<EEquipVisual> GetAllVisuals(EChampionId overrideChamp, bool overrideDefaults) const;

    EChampionId Champ = EChampionId::None;
    EChampionId ChampLast = EChampionId::None;
    bool wearArmorToGame = false; // false: the hero wears his own clothes

private:
    using Slots = std::array<EItemId, 9>; // from the weapon to the super item
    static size_t IndexOf(EEquipmentSlotId slot);
    static EEquipmentSlotId SlotOf(EArmorType armor);
    void CheckConsistency();
    void OnServerUpdated(const CUpdateInventorySlotsResponse& response, const Slots& sent, EChampionId sentChamp);

    Slots equipped{};
    Slots equippedLast{};
};

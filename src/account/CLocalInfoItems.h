#pragma once
#include "platform/core/OrderedMap.h"
#include <vector>

struct STransportItem;
enum class EItemId : int32_t;

// The items that the player owns. All of them are new after each record of the server.
class CLocalInfoItems {
public:
    struct CLocalInfoItem {
        bool ReadyToUpgrade() const; // parts and silver suffice
        int Power() const;
        int GetMaxUpgradeLevel() const; // that its parts reach, whatever it costs
        bool IsMaxedOut() const;
        bool HasAllParts() const; // only silver may lack for its last levels
        bool IsWeapon() const;

        EItemId Id = {};
        int Parts = 0; // toward the next level
        int Level = 0;
    };

    CLocalInfoItems() = default;
    explicit CLocalInfoItems(const std::vector<STransportItem>& newItems);

    CLocalInfoItem* operator[](EItemId id) { return items.Find(id); } // null: not owned
    const CLocalInfoItem* operator[](EItemId id) const { return items.Find(id); }
    std::vector<const CLocalInfoItem*> GetAllItems() const;
    int UpgradableItems() const;

    void UpdateItem(EItemId id, int level, int parts);
    void TryUpdateItem(EItemId id, int level, int parts); // unless an upgrade of it waits for its answer
    void AddItem(EItemId id, int parts);

    OrderedMap<EItemId, CLocalInfoItem> items;
};

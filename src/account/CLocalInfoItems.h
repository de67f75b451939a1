#pragma once
#include "platform/core/OrderedMap.h"
#include <vector>

struct STransportItem;
enum class EItemId : int32_t;

// The items that the player owns. Each record of the server replaces all of them.
class CLocalInfoItems {
public:
    struct CLocalInfoItem {
        bool ReadyToUpgrade() const; // the next level exists, and there are enough parts and silver for it
        int Power() const;
        int GetMaxUpgradeLevel() const; // reachable with the current parts, regardless of the price
        bool IsMaxedOut() const;
        bool HasAllParts() const; // there are enough parts for the highest level
        bool IsWeapon() const;

        EItemId Id = {};
        int Parts = 0; // collected for the next level
        int Level = 0;
    };

    CLocalInfoItems() = default;
    explicit CLocalInfoItems(const std::vector<STransportItem>& newItems);

    CLocalInfoItem* operator[](EItemId id) { return items.Find(id); } // null: not owned
    const CLocalInfoItem* operator[](EItemId id) const { return items.Find(id); }
    std::vector<const CLocalInfoItem*> GetAllItems() const;
    int UpgradableItems() const;

    void UpdateItem(EItemId id, int level, int parts);
    void TryUpdateItem(EItemId id, int level, int parts); // ignored while an upgrade of this item is pending
    void AddItem(EItemId id, int parts);

    OrderedMap<EItemId, CLocalInfoItem> items;
};

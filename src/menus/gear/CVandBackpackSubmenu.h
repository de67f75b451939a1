#pragma once
#include "account/CLocalInfoItems.h"
#include "data/ids/EItemType.h"
#include "ui/screens/CVandTabsMenu.h"
#include <span>

class CInventoryItem;
class CVandBackpackContent;
class CVandBackpackOtherContent;
enum class EItemId : int32_t;

// All items that the player owns but doesn't wear, in three tabs. There is one cell per item; cells of equipped items
// are pooled.
class CVandBackpackSubmenu final : public CVandTabsMenu {
    DESCRIBED(CVandBackpackSubmenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Close() override;
    bool SwitchTabs(int tabIndex, bool animate) override;
    void Refresh();
    void RefreshMarkers();

    // The next item of the same type, wrapping around. Returns `current` if there is no other, or if it is equipped.
    EItemId GetNextOfSameType(EItemId current, std::span<const EItemId> exclude, bool upwards,
                              bool restrictArmorType) const;
    CInventoryItem* FindCell(EItemId id) const; // null: equipped, or not owned

private:
    using Cells = std::vector<Ref<CInventoryItem>>;
    Cells::const_iterator FindItem(EItemId id) const; // its cell, or where to insert it
    bool DrawItem(const CLocalInfoItems::CLocalInfoItem& item);
    bool DontDrawItem(const CLocalInfoItems::CLocalInfoItem& item);
    CInventoryItem& GetFromPool(bool isLong);
    CVandBackpackContent& ContentOf(EItemType type) const;
    void FixVisibility();

    // authored
    Ref<CVandBackpackContent> weaponsContainer, armorContainer;
    Ref<CVandBackpackOtherContent> otherContainer;
    Ref<CInventoryItem> itemTemplate, longItemTemplate;

    Cells orderedItems;
    Cells shortPool, longPool;
};

#pragma once
#include "account/CLocalInfoItems.h"
#include "data/ids/EItemType.h"
#include "ui/screens/CVandTabsMenu.h"
#include <span>

class CInventoryItem;
class CVandBackpackContent;
class CVandBackpackOtherContent;
enum class EItemId : int32_t;

// All that the player owns and doesn't wear, in three lists. One cell for each thing: those of things that are put on
// wait for the next ones.
class CVandBackpackSubmenu final : public CVandTabsMenu {
    DESCRIBED(CVandBackpackSubmenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Close() override;
    bool SwitchTabs(int tabIndex, bool animate) override;
    void Refresh();
    void RefreshMarkers();

    // The neighbour of the same type, around the end too; the thing itself when there is no other or it is worn.
    EItemId GetNextOfSameType(EItemId current, std::span<const EItemId> exclude, bool upwards,
                              bool restrictArmorType) const;
    CInventoryItem* FindCell(EItemId id) const; // null: worn, or not owned

private:
    using Cells = std::vector<Ref<CInventoryItem>>;
    Cells::const_iterator FindItem(EItemId id) const; // where its cell is, or belongs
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

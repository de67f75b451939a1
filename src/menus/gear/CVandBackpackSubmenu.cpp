/*
 * Keeps one cell for each owned item that isn't equipped, spread over the weapon, armour and other
 * tabs. Refresh compares the account with the cells, takes cells from two pools or puts them back,
 * and then updates order, layout and visibility. orderedItems holds the cells in use from all
 * tabs, sorted by GearRules::Compare; lookup, insertion and stepping to the next item rely on that
 * order.
 */
#include "menus/gear/CVandBackpackSubmenu.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CInventoryItem.h"
#include "menus/gear/CVandBackpackContent.h"
#include "menus/gear/GearRules.h"
#include "ui/widgets/CRowMoveAnimation.h"
#include <algorithm>

DESCRIBE(CVandBackpackSubmenu, CVandTabsMenu)
    FIELDS(weaponsContainer, armorContainer, otherContainer, itemTemplate, longItemTemplate)
    ATTRIBUTES(NEEDED(weaponsContainer, armorContainer, otherContainer))
END

void CVandBackpackSubmenu::Init(CVandTabsMenu* menu, int index) {
    CVandTabsMenu::Init(menu, index);
    Refresh();
    otherContainer->FixLayout(); // Refresh does this only after a change
}

void CVandBackpackSubmenu::Close() {
    CVandTabsMenu::Close();
    FixVisibility();
}

bool CVandBackpackSubmenu::SwitchTabs(int tabIndex, bool animate) {
    const bool isSwitched = CVandTabsMenu::SwitchTabs(tabIndex, animate);
    // Read after the base class has switched, so this is the new tab.
    CVandTabContent& tab = *Tabs()[static_cast<size_t>(ActiveTab())].Content;
    if (IsOpened() && !tab.IsOpened())
        tab.Open(); // there is no slide animation that would open it
    FixVisibility();
    return isSwitched;
}

// The rows of the open tab are collected and told to remember before cells change, and told to
// follow once everything has been laid out. Cells added in between are not among them.
void CVandBackpackSubmenu::Refresh() {
    std::vector<CRowMoveAnimation*> rows;
    if (IsOpened())
        rows = Tabs()[static_cast<size_t>(ActiveTab())].Content->AllInChildren<CRowMoveAnimation>();
    for (CRowMoveAnimation* row : rows)
        row->Remember();
    bool isMoved = false;
    // The call stands to the right of |=, so it runs for each item. With || the first change would
    // keep the remaining items from being drawn or removed.
    for (const auto* item : Account().items.GetAllItems())
        isMoved |= Account().loadout.IsItemEquipped(item->Id) ? DontDrawItem(*item) : DrawItem(*item);
    if (isMoved) {
        // Moving the cells to the end one after another leaves each container sorted. If the list
        // is weapon A, armour B, weapon C, the weapons end up as A, C.
        for (const auto& cell : orderedItems)
            cell->GetTransform().SetLast();
        otherContainer->FixLayout();
    }
    // These measure the tab's height, so they come after the order and the groups are settled. A
    // tab that isn't open returns at once.
    weaponsContainer->Refresh();
    otherContainer->Refresh();
    armorContainer->Refresh();
    FixVisibility();
    for (CRowMoveAnimation* row : rows)
        row->Follow();
}

void CVandBackpackSubmenu::RefreshMarkers() {
    for (const auto& cell : orderedItems)
        cell->RefreshMarker();
}

// --- Cells -----------------------------------------------------------------------------------------------------------

CVandBackpackSubmenu::Cells::const_iterator CVandBackpackSubmenu::FindItem(EItemId id) const {
    // A binary search for the first cell that doesn't sort before id. It can return the end or a
    // different item: with cells A and C, a search for B gives C. Callers therefore have to
    // compare the id, as FindCell does.
    return std::ranges::partition_point(
        orderedItems, [id](const Ref<CInventoryItem>& cell) { return GearRules::Compare(cell->ItemId(), id) < 0; });
}

CInventoryItem* CVandBackpackSubmenu::FindCell(EItemId id) const {
    const auto found = FindItem(id);
    return found != orderedItems.end() && (*found)->ItemId() == id ? found->Get() : nullptr;
}

// True if a cell was added.
bool CVandBackpackSubmenu::DrawItem(const CLocalInfoItems::CLocalInfoItem& item) {
    if (CInventoryItem* cell = FindCell(item.Id)) {
        cell->Refresh(item);
        return false;
    }
    const auto* config = CResources::GetItemConfig<CConfigItemBase>(item.Id);
    const auto* data = CConfigGameValues::items()[item.Id];
    // Checked before a cell is taken, so a missing record doesn't cost the pool a cell.
    if (!config || !data)
        throw AssertionError("Config for item " + EnumName(item.Id) + "not found");
    CInventoryItem& cell = GetFromPool(data->type == EItemType::Weapon);
    cell.GetTransform().SetParent(&ContentOf(data->type).ContainerOf(data->type), Keep::Local);
    cell.Init(*config, data->type, item);
    // Inserting before the first cell that doesn't sort earlier keeps the list sorted for the next
    // search.
    orderedItems.insert(FindItem(item.Id), &cell);
    return true;
}

bool CVandBackpackSubmenu::DontDrawItem(const CLocalInfoItems::CLocalInfoItem& item) {
    CInventoryItem* cell = FindCell(item.Id);
    if (!cell)
        return false;
    // Once out of this list, the pooled cell is no longer reached by RefreshMarkers, FixVisibility
    // or the search for neighbours.
    std::erase(orderedItems, cell);
    cell->OnRecycle();
    cell->GetObject().SetActive(false);
    cell->GetTransform().SetParent(&GetTransform(), Keep::Local); // so that its group no longer counts it as a child
    (cell->IsLong() ? longPool : shortPool).push_back(cell);
    return true;
}

CInventoryItem& CVandBackpackSubmenu::GetFromPool(bool isLong) {
    // The pools are separate because long and short cells come from different templates.
    // DontDrawItem uses IsLong to put a cell back where it belongs.
    Cells& pool = isLong ? longPool : shortPool;
    if (pool.empty())
        return *Instantiate(isLong ? longItemTemplate : itemTemplate, &GetTransform());
    CInventoryItem& cell = *pool.back();
    pool.pop_back();
    cell.GetObject().SetActive(true);
    return cell;
}

CVandBackpackContent& CVandBackpackSubmenu::ContentOf(EItemType type) const {
    switch (type) {
    case EItemType::Weapon:
        return *weaponsContainer;
    case EItemType::Armor:
        return *armorContainer;
    case EItemType::Attachment:
    case EItemType::Minion:
    case EItemType::SuperItem:
        return *otherContainer;
    default:
        throw AssertionError("Unknown item type");
    }
}

// Only cells of the open tab are drawn and animated.
void CVandBackpackSubmenu::FixVisibility() {
    // Null while the menu is closed. No tab's address equals null, so every cell is then hidden.
    const CVandTabContent* open = IsOpened() ? Tabs()[static_cast<size_t>(ActiveTab())].Content.Get() : nullptr;
    for (const auto& cell : orderedItems)
        cell->SetVisible(&ContentOf(cell->ItemType()) == open);
}

// --- Next and previous item ------------------------------------------------------------------------------------------

EItemId CVandBackpackSubmenu::GetNextOfSameType(EItemId current, std::span<const EItemId> exclude, bool upwards,
                                                bool restrictArmorType) const {
    // An item without a cell, such as an equipped one, has no neighbours here and is returned
    // unchanged.
    const auto start = FindItem(current);
    if (start == orderedItems.end() || (*start)->ItemId() != current)
        return current;
    auto isSought = [&](const CInventoryItem& cell) {
        const EItemId id = cell.ItemId();
        // Compares the addresses of the slot lists and not their contents: two items match only if
        // SlotsFor gives them the same list.
        return cell.ItemType() == (*start)->ItemType() && !Contains(exclude, id) &&
               (!restrictArmorType || GearRules::SlotsFor(id).data() == GearRules::SlotsFor(current).data());
    };
    const size_t count = orderedItems.size(), from = static_cast<size_t>(start - orderedItems.begin());
    // Visits each other cell once and wraps around at the ends. With 5 cells and a start at 1,
    // upwards visits 2, 3, 4, 0 and downwards 0, 4, 3, 2. Adding count - step instead of
    // subtracting step keeps the unsigned index from going below zero.
    for (size_t step = 1; step < count; step++) {
        const CInventoryItem& cell = *orderedItems[(from + (upwards ? step : count - step)) % count];
        if (isSought(cell))
            return cell.ItemId();
    }
    // Getting the same item back tells the caller that there is no other one to go to.
    return current;
}

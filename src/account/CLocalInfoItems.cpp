/*
 * Keeps level and parts of each owned item and works out from the config tables what can be
 * upgraded. Levels from outside pass through KnownLevel, so they stay within the range that the
 * tables cover. UpdateItem overwrites an item with given values, while AddItem adds parts to what
 * is there.
 */
#include "account/CLocalInfoItems.h"
#include "account/CLocalUserInfo.h"
#include "app/IMainMenu.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemWeapon.h"
#include "net/records/STransportItem.h"
#include <algorithm>

bool CLocalInfoItems::CLocalInfoItem::ReadyToUpgrade() const {
    // The highest level has no next step to look up, so it must be ruled out first.
    if (IsMaxedOut())
        return false;
    const auto& step = CConfigGameValues::items().GetLevelUpThreshold(Level);
    return Parts >= step.amount && Account().Silver() >= step.silverPrice;
}

int CLocalInfoItems::CLocalInfoItem::Power() const {
    auto* config = CResources::GetItemConfig<CConfigItemBase>(Id);
    return config ? config->GetPower(Level) : 0;
}

int CLocalInfoItems::CLocalInfoItem::GetMaxUpgradeLevel() const {
    const CConfigStaticItem& table = CConfigGameValues::items();
    const int highest = table.GetMaxLevelItem(Id);
    int left = Parts;
    // Spends the parts level by level. With level 2, 50 parts and steps of 20 and 40, 30 are left
    // after the first step and -10 after the second, so the result is 3.
    for (int level = Level; level < highest; level++) {
        left -= table.GetLevelUpThreshold(level).amount;
        if (left < 0)
            return level;
    }
    return highest;
}

bool CLocalInfoItems::CLocalInfoItem::IsMaxedOut() const {
    // Equality is enough because KnownLevel never lets a level above the maximum in.
    return Level == CConfigGameValues::items().GetMaxLevelItem(Id);
}

bool CLocalInfoItems::CLocalInfoItem::HasAllParts() const {
    // Also true for an item at the highest level, whatever its parts.
    return GetMaxUpgradeLevel() >= CConfigGameValues::items().GetMaxLevelItem(Id);
}

bool CLocalInfoItems::CLocalInfoItem::IsWeapon() const {
    return CResources::GetItemConfig<CConfigItemWeapon>(Id) != nullptr;
}

// The account may come from a build with more levels.
static int KnownLevel(EItemId id, int level) {
    return std::clamp(level, 0, CConfigGameValues::items().GetMaxLevelItem(id));
}

CLocalInfoItems::CLocalInfoItems(const std::vector<STransportItem>& newItems) {
    for (const STransportItem& item : newItems)
        items.Set(item.id, {item.id, item.partsOnCurrentLevel, KnownLevel(item.id, item.level)});
}

std::vector<const CLocalInfoItems::CLocalInfoItem*> CLocalInfoItems::GetAllItems() const {
    std::vector<const CLocalInfoItem*> all;
    all.reserve(items.Size());
    for (const auto& [id, item] : items)
        all.push_back(&item);
    return all;
}

int CLocalInfoItems::UpgradableItems() const {
    // Each item is checked against the full silver: with 100 silver, two items at 100 each count
    // as 2, though only one can be paid.
    return static_cast<int>(std::ranges::count_if(items, [](const auto& own) { return own.value.ReadyToUpgrade(); }));
}

void CLocalInfoItems::UpdateItem(EItemId id, int level, int parts) {
    CLocalInfoItem* own = items.Find(id);
    // An item not owned yet is created here and gets its level and parts below.
    if (!own)
        own = &items.Add(id, {id});
    own->Level = KnownLevel(id, level);
    own->Parts = parts;
    Account().SetDirty();
    Account().Cleanup(false, false);
}

void CLocalInfoItems::TryUpdateItem(EItemId id, int level, int parts) {
    if (!Account().upgradeOrders.IsWaiting(id))
        UpdateItem(id, level, parts);
}

void CLocalInfoItems::AddItem(EItemId id, int parts) {
    if (CLocalInfoItem* own = items.Find(id))
        own->Parts += parts;
    else
        items.Add(id, {id, parts});
    if (IMainMenu* menu = IMainMenu::Current())
        menu->RefreshMarkers(0.7f);
}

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
    for (int level = Level; level < highest; level++) {
        left -= table.GetLevelUpThreshold(level).amount;
        if (left < 0)
            return level;
    }
    return highest;
}

bool CLocalInfoItems::CLocalInfoItem::IsMaxedOut() const {
    return Level == CConfigGameValues::items().GetMaxLevelItem(Id);
}

bool CLocalInfoItems::CLocalInfoItem::HasAllParts() const {
    return GetMaxUpgradeLevel() >= CConfigGameValues::items().GetMaxLevelItem(Id);
}

bool CLocalInfoItems::CLocalInfoItem::IsWeapon() const {
    return CResources::GetItemConfig<CConfigItemWeapon>(Id) != nullptr;
}

CLocalInfoItems::CLocalInfoItems(const std::vector<STransportItem>& pItems) {
    for (const STransportItem& item : pItems)
        items.Set(item.id, {item.id, item.partsOnCurrentLevel, item.level});
}

std::vector<const CLocalInfoItems::CLocalInfoItem*> CLocalInfoItems::GetAllItems() const {
    std::vector<const CLocalInfoItem*> all;
    all.reserve(items.Size());
    for (const auto& [id, item] : items)
        all.push_back(&item);
    return all;
}

int CLocalInfoItems::UpgradableItems() const {
    return static_cast<int>(std::ranges::count_if(items, [](const auto& own) { return own.value.ReadyToUpgrade(); }));
}

void CLocalInfoItems::UpdateItem(EItemId pId, int pLevel, int pParts) {
    CLocalInfoItem* own = items.Find(pId);
    if (!own)
        own = &items.Add(pId, {pId});
    own->Level = pLevel;
    own->Parts = pParts;
    Account().SetDirty();
    Account().Cleanup(false, false);
}

void CLocalInfoItems::TryUpdateItem(EItemId pId, int pLevel, int pParts) {
    if (!Account().upgradeOrders.IsWaiting(pId))
        UpdateItem(pId, pLevel, pParts);
}

void CLocalInfoItems::AddItem(EItemId pId, int pParts) {
    if (CLocalInfoItem* own = items.Find(pId))
        own->Parts += pParts;
    else
        items.Add(pId, {pId, pParts});
    if (IMainMenu* menu = IMainMenu::Current())
        menu->RefreshMarkers(0.7f);
}

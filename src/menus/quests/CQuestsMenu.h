#pragma once
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CScrollRectPoolBase.h"

class CMenuCumulativeMarker;
class CMenuSourceMarker;
class CTrayIcon;

// The daily, weekly and monthly quests, one page each.
class CQuestsMenu final : public CPageOverMap<CVandTabsMenu> {
    DESCRIBED(CQuestsMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Lock(bool state) override;
    void RefreshNewMarker();

    // The pages share one pool of rows.
    const std::shared_ptr<CScrollRectPoolBase::SPoolList>& SharedPool() const { return sharedPool; }

private:
    // authored: elements on the map
    Ref<CMenuSourceMarker> newQuestsMarker;    // hidden while a quest can be claimed
    Ref<CMenuCumulativeMarker> completeMarker; // number of claimable quests
    Ref<CTrayIcon> trayIcon;

    std::shared_ptr<CScrollRectPoolBase::SPoolList> sharedPool;
};

#pragma once
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CScrollRectPoolBase.h"

class CMenuCumulativeMarker;
class CMenuSourceMarker;
class CTrayIcon;

// What there is to do today, this week and this month: a page for each.
class CQuestsMenu final : public CPageOverMap<CVandTabsMenu> {
    DESCRIBED(CQuestsMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Lock(bool state) override;
    void RefreshNewMarker();

    // The pages share their rows.
    const std::shared_ptr<CScrollRectPoolBase::SPoolList>& SharedPool() const { return sharedPool; }

private:
    // authored; all of these hang on the map
    Ref<CMenuSourceMarker> newQuestsMarker;    // gives way to the other one
    Ref<CMenuCumulativeMarker> completeMarker; // counts what can be taken
    Ref<CTrayIcon> trayIcon;

    std::shared_ptr<CScrollRectPoolBase::SPoolList> sharedPool;
};

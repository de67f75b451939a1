#include "bench/Measure.h"
#include "bench/ui/OpenMenu.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/scene/App.h"
#include "platform/ui/ScrollView.h"
#include <cmath>

// Milliseconds for scrolling through a backpack with this many items.
static double ScrollThrough(size_t count) {
    OpenMenu([count](CTransportUserInfo& record) {
        for (EItemId id : CConfigGameValues::items().allItemIds)
            if (record.items.size() < count)
                record.items.push_back({id, 1, 5});
    }).Open(CMainTabs::EPage::Gear, false);
    Run(60);
    ScrollView& list = *CMainMenu::Instance()->GetMenu<CInventoryMenu>()->ScrollArea();
    BestTime scrolling;
    for (int turn = 0; turn < 10; turn++)
        scrolling.Time([&] {
            for (int frame = 0; frame < 63; frame++) { // up and down once
                list.SetVertical(0.5f + 0.5f * std::cos(static_cast<float>(frame) * 0.1f));
                Run(1);
            }
        });
    return scrolling;
}

// Limit: with all items of the game, at most 3.5 times as long as with ten.
static void ScrollAFullBackpack(benchmark::State& state) {
    BestTime full, ten;
    for (auto _ : state) {
        full.Add(ScrollThrough(1000));
        ten.Add(ScrollThrough(10));
    }
    AtMost(state, "times ten items", full / ten, 3.5);
    App::Reset();
}
BENCHMARK(ScrollAFullBackpack)->Unit(benchmark::kMillisecond)->Iterations(5);

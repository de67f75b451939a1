#include "bench/Measure.h"
#include "bench/ui/OpenMenu.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/interface/ScrollView.h"
#include "platform/scene/App.h"
#include <cmath>

// Milliseconds of a backpack with so many things that moves under the finger.
static double ScrollThrough(size_t things) {
    OpenMenu([things](CTransportUserInfo& record) {
        for (EItemId id : CConfigGameValues::items().allItemIds)
            if (record.items.size() < things)
                record.items.push_back({id, 1, 5});
    }).Open(CMainTabs::EPage::Gear, false);
    Run(60);
    ScrollView& list = *CMainMenu::Instance()->GetMenu<CInventoryMenu>()->ScrollArea();
    const double before = MillisecondsWorked();
    for (int frame = 0; frame < 120; frame++) {
        list.SetVertical(0.5f + 0.5f * std::cos(static_cast<float>(frame) * 0.1f));
        Run(1);
    }
    return MillisecondsWorked() - before;
}

// With every thing of the game at most 1.5 times as long as with ten.
static void ScrollAFullBackpack(benchmark::State& state) {
    double full = 0, ten = 0;
    for (auto _ : state) {
        full += ScrollThrough(1000);
        ten += ScrollThrough(10);
    }
    state.counters["times ten things"] = full / ten;
    App::Reset();
}
BENCHMARK(ScrollAFullBackpack)->Unit(benchmark::kMillisecond)->Iterations(3);

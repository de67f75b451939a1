/*
 * Checks that a pooled list's cost depends on the rows scrolled past and not on its length. The
 * same scroll runs over a long and a short list in one scene, and the pool's size is compared
 * before and after.
 */
#include "bench/Measure.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/ScrollView.h"
#include "tests/content/pages/testScrollPool.h"

// Scrolls past ninety rows. Limits: ten thousand rows take as long as a hundred, and no new row objects are created.
static void ScrollThroughTenThousandRows(benchmark::State& state) {
    App::Reset();
    Scenes::Load("pages");
    App::Step(1 / 60.0f);
    auto* list = Find::First<testScrollPool>();
    auto* view = list->Get<ScrollView>();
    const std::vector<int> many(10000), few(100);
    auto scroll = [&](const std::vector<int>& rows) {
        list->Init(rows, true);
        for (int frame = 0; frame < 90; frame++) {
            // Dividing by the row count moves both lists about one row per frame: frame 89 gives
            // 0.11 for 100 rows and 0.9911 for 10000.
            view->SetVertical(1 - static_cast<float>(frame) / static_cast<float>(rows.size()));
            App::Step(1 / 60.0f);
        }
    };
    for (int i = 0; i < 3; i++) {
        scroll(many);
        scroll(few);
    }
    // Counted after both lists have been scrolled, so rows made while the pool first fills aren't
    // included.
    const size_t made = list->GetPoolList().size();
    MeasureAgainst(
        state, [&] { scroll(many); }, [&] { scroll(few); }, {.timesBare = 1.3});
    AtMost(state, "rows made", static_cast<double>(list->GetPoolList().size() - made), 0);
    App::Reset();
}
BENCHMARK(ScrollThroughTenThousandRows)->Unit(benchmark::kMillisecond)->UseManualTime();

#include "bench/Measure.h"
#include "bench/ui/OpenMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "menus/skills/CSkillItem.h"
#include "platform/scene/App.h"
#include "platform/ui/ScrollView.h"
#include <cmath>

// Limit: a frame of the scrolling skill list takes at most 2.2 times as long as one at rest.
static void ScrollTheSkills(benchmark::State& state) {
    OpenMenu().Open(CMainTabs::EPage::Skills, false);
    Run(60);
    ScrollView& list =
        *CMainMenu::Instance()->GetMenu<CSkillsMenu>()->InChildren<CSkillsPooledScrollRect>(true)->Get<ScrollView>();
    float time = 0;
    auto scroll = [&] {
        list.SetVertical(0.5f + 0.5f * std::cos(time += 0.05f));
        Run(1);
    };
    for (int frame = 0; frame < 300; frame++)
        scroll(); // until every skill was visible
    MeasureAgainst(state, scroll, [] { Run(1); }, {.timesBare = 2.2});
    App::Reset();
}
BENCHMARK(ScrollTheSkills)->Unit(benchmark::kMicrosecond)->UseManualTime()->Iterations(1000);

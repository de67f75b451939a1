#include "bench/Measure.h"
#include "bench/ui/OpenMenu.h"
#include "data/ids/EItemId.h"
#include "menus/champions/CChampionDetailMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "menus/rewards/CRewardAnimationQueue.h"
#include "net/records/CTransportReward.h"
#include "platform/scene/App.h"
#include "platform/ui/Button.h"
#include <algorithm>

namespace {
// Opens a crate and closes its summary. Returns the number of frames.
int OpenCrate() {
    CMainMenu& menu = *CMainMenu::Instance();
    CTransportReward crate;
    crate.rewardVisualVisual = ERewardVisualId::ChurchCrate;
    crate.reward.rewards = {{EItemId::Weapon_Mp5, {0, 3, 0}}, {EItemId::Armor_ClothVest, {0, 3, 0}}};
    crate.reward.hardCurrency = 5;
    crate.reward.softCurrency = 100;
    CRewardAnimationQueue& queue = *menu.RewardAnimationQueue();
    queue.Add<CRewardAnimationQueue::CChestRewardAnimation>(crate, ECurrencyModificationSource::None, nullptr);
    int frames = 0;
    for (; queue.IsRunning(); frames += 10) {
        Run(10);
        for (EMenuMain shown : {EMenuMain::CrateRecapitulation, EMenuMain::ChestOpening})
            if (CMenuBase* opened = menu.MainMenuManager()->GetMenu(shown); opened->MenuState() == EMenuState::Opened) {
                opened->Get<Button>()->Press();
                break;
            }
    }
    Run(60); // until the coins have reached their counter
    return frames + 60;
}

// Number of existing objects of all kinds.
long Alive() {
    return std::ranges::count_if(ObjectSlots::slots, [](const ObjectSlots::ObjectSlot& slot) { return slot.id != 0; });
}
} // namespace

// Limits, without rendering: a frame takes at most 1.7 times as long as one of a champion's page, and no objects remain
// after further crates.
static void OpenCrates(benchmark::State& state) {
    CMainTabs& pages = OpenMenu();
    pages.Open(CMainTabs::EPage::Champions, false);
    CMainMenu::Instance()->GetMenu<CChampionDetailMenu>()->SetAndSwitchToThis(
        EChampionId::Champ1YoungPriest, CChampionsMenu::EBackButtonBehaviour::Default);
    Run(60);
    BestTime beside, opening;
    for (int i = 0; i < 10; i++)
        beside.Time([] { Run(60); });
    pages.Open(CMainTabs::EPage::Map, false);

    OpenCrate();
    OpenCrate();
    const long alive = Alive();
    int frames = 0; // the same for each crate
    for (auto _ : state)
        opening.Time([&] { frames = OpenCrate(); });
    AtMost(state, "times a champion's page", opening / frames / (beside / 60), 1.7);
    AtMost(state, "left behind", static_cast<double>(Alive() - alive), 0);
    App::Reset();
}
BENCHMARK(OpenCrates)->Unit(benchmark::kMillisecond)->Iterations(20);

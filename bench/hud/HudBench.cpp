/*
 * Measures what the HUD elements that follow fighters cost, by running one crowded battle with
 * them switched on and off in turn. FullRoom builds the battle in the global app and clears it
 * again at its end. The difference between both runs, in time and in allocations, is divided by
 * the number of frames, so the cost of the battle itself cancels out.
 */
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerWeaponController.h"
#include "ai/CAgentEnemy.h"
#include "bench/Await.h"
#include "bench/Measure.h"
#include "data/ids/EAiId.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHighlightEffectBase.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiWeapons.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "tests/content/hero/CHeroTestBattle.h"

namespace {
constexpr int fighters = 40, effects = 10, frames = 60;

// A demonstration scene with many enemies.
class FullRoom {
public:
    // The order matters: the scene needs a step before its battle is looked up, and the battle
    // must be open before enemies can join.
    FullRoom() {
        App::Reset();
        Scenes::Load("hud");
        App::Step(0.016f);
        battle = Find::First<CHeroTestBattle>();
        Await([this] { return battle->IsOpen(); });
        // Four rows of ten, two apart. Number 23 stands at x = 3 * 2 - 9 = -3 and z = 2 * 3 + 20 =
        // 26.
        for (int i = 0; i < fighters; i++)
            battle->Spawn(EAiId::ZombieNormal,
                          {static_cast<float>(i % 10) * 2 - 9, 0, static_cast<float>(i / 10) * 3 + 20});
        // The hold is a member, so the protection lasts as long as the room and the hero can't die
        // during a measurement.
        battle->Hero().SetImmortal(true, untouched);
        battle->Hero().WeaponController()->SetEnabled(false); // shots aren't part of the HUD
        AwaitRecords();
    }
    ~FullRoom() { App::Reset(); }

    // All elements that follow fighters.
    void SetShown(bool state) {
        battle->Healthbars()->SetEnabled(state);
        battle->InChildren<CUiWeapons>(true)->SetEnabled(state);
        for (auto* effect : battle->HighlightEffectsController()->AllInChildren<CUiHighlightEffectBase>(true))
            effect->SetEnabled(state);
    }
    // All effects are put on the hero. They begin with the next step, so the caller makes one
    // before it starts the clock.
    void Highlight() {
        for (int i = 0; i < effects; i++)
            battle->HighlightEffectsController()->AddImmediately(EHighlightEffectId::SecondChance, &battle->Hero());
    }
    // Static, so that it can be handed to the timer as a plain function; the app that it steps is
    // global anyway.
    static void Run() {
        for (int i = 0; i < frames; i++)
            App::Step(0.016f);
    }

    CHeroTestBattle* battle = nullptr;

private:
    CBlockers::Hold untouched;
};
} // namespace

// Limit for 40 health bars, the magazine and ten highlight effects: 0.01 ms per frame without drawing, and no
// allocations.
static void BarsMagazineAndHighlights(benchmark::State& state) {
    FullRoom room;
    BestTime with, without;
    double asked = 0;
    for (auto _ : state) {
        room.SetShown(true);
        room.Highlight();
        App::Step(0.016f); // starts the effects
        // The counter is read outside the timed runs. Highlighting and its first step come
        // earlier, so what they allocate isn't counted.
        size_t before = Allocations::Count();
        with.Time(room.Run);
        size_t middle = Allocations::Count();
        room.SetShown(false);
        without.Time(room.Run);
        // 150 allocations with the elements and 120 without add 30. After one turn of 60 frames
        // that is 0.5 a frame, and above the limit of 0.
        asked += static_cast<double>(middle - before) - static_cast<double>(Allocations::Count() - middle);
    }
    const auto turns = static_cast<double>(state.iterations());
    AtMost(state, "allocations a frame", asked / frames / turns, 0);
    TimeAtMost(state, "ms a frame", (with - without) / frames, 0.01);
}
BENCHMARK(BarsMagazineAndHighlights)->Unit(benchmark::kMillisecond)->Iterations(20);

/*
 * Restarts the game and loads bundles, or waits until records are preloaded. Both functions start
 * a routine and then step the game on the calling thread through StepUntil, until the routine's
 * state shows that it is over.
 */
#include "bench/Ready.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLoadingProgressData.h"
#include "data/CResources.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include <thread>

template <class F> static void StepUntil(F isDone) {
    while (!isDone()) {
        App::Step(1 / 60.0f);
        // Gives other threads time to work between two frames.
        std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
}

void LoadBundles(const std::vector<EBundleId>& bundles) {
    App::Reset();
    CBaseGame& game = *CBaseGame::Instance();
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<int> ids;
    for (EBundleId bundle : bundles)
        ids.push_back(static_cast<int>(bundle));
    game.StartRoutine(game.BundleManager()->HandleLoadBundles(progress, ids));
    // Waiting for success alone wouldn't end after a failed load.
    StepUntil([&] { return progress->BundleUnpackSuccess || progress->LoadProcessFailed; });
}

void AwaitRecords() {
    const RoutineHandle reading = SceneObject::Create("Reader").GetTransform().StartRoutine(CResources::PreloadAsync());
    StepUntil([&] { return !reading.IsRunning(); }); // and so is the game's own, which began before
}

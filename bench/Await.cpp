/*
 * Steps the game on the calling thread until a condition holds. LoadBundles and AwaitRecords each
 * start a routine and then leave the waiting to Await.
 */
#include "bench/Await.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLoadingProgressData.h"
#include "data/CResources.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include <thread>

void Await(const std::function<bool()>& done, float seconds) {
    constexpr int longest = 100000; // frames: at least two minutes
    // The condition is checked before each step, so nothing is stepped if it holds from the start.
    for (int frame = 0; !done(); frame++) {
        Require(frame < longest, "A measurement has waited too long");
        App::Step(seconds);
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // lets other threads work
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
    // A failed load ends the wait too; otherwise it would go on until Await reaches its limit of
    // frames.
    Await([&] { return progress->BundleUnpackSuccess || progress->LoadProcessFailed; });
}

void AwaitRecords() {
    const RoutineHandle reading = SceneObject::Create("Reader").GetTransform().StartRoutine(CResources::PreloadAsync());
    Await([&] { return !reading.IsRunning(); }); // the game's own preloading began earlier, so it is complete as well
}

/*
 * Compares taking a hundred objects from a pool and returning them with merely switching the same
 * objects on and off. One round through the pool comes first, because the bare lambda reuses the
 * objects that it leaves in `shots`.
 */
#include "bench/Measure.h"
#include "engine/pools/CPoolControllerBase.h"
#include "platform/scene/App.h"
#include "platform/scene/Transform.h"

// A typical projectile: a few components, two of which listen to the pool.
class CShot final : public CPoolIdBase, public IPoolable {
    DESCRIBED(CShot)
public:
    int GetId() const override { return 1; }
    CPoolControllerBase* GetPoolController() const override { return nullptr; }
    void OnPoolInit() override {}
    void OnReturnToPool() override { flights++; }
    void OnGetFromPool() override { flights++; }
    int flights = 0;
};
DESCRIBE(CShot, CPoolIdBase)
END

// Limit: taking and returning objects costs at most 1.75 times as much as activating and deactivating them.
static void TakeAndReturnHundredShots(benchmark::State& state) {
    App::Reset();
    auto original = SceneObject::CreateTemplate("Shot");
    original->Add<CShot>();
    SceneObject::Create("Glow", &original->GetTransform()).Add<CShot>();
    {
        // The block ends the pools before App::Reset runs.
        CPoolControllerBase pools;
        pools.Init({original->Get<CShot>()});
        std::vector<CShot*> shots(100);
        auto takeAll = [&] {
            // All are taken before the first is returned, so that a hundred different objects are
            // in use at once.
            for (CShot*& shot : shots)
                shot = pools.Get<CShot>(1);
            for (CShot* shot : shots)
                pools.Return(shot);
        };
        // Fills `shots`, which starts with null pointers that byHand would dereference.
        takeAll();
        auto byHand = [&] {
            for (CShot* shot : shots)
                shot->GetObject().SetActive(true);
            for (CShot* shot : shots)
                shot->GetObject().SetActive(false);
        };
        MeasureAgainst(state, takeAll, byHand, {.timesBare = 1.75});
    }
    App::Reset();
}
BENCHMARK(TakeAndReturnHundredShots)->UseManualTime();

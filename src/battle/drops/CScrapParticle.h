#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "engine/pools/IPoolable.h"
#include <deque>
#include <functional>
#include <vector>

class CScrapParticleEmit;

// A burst of scrap where the last enemy died.
class CScrapParticle final : public CExtendedBehaviourBase, public IPoolable {
    DESCRIBED(CScrapParticle)

public:
    void OnPoolInit() override;
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

    // `onComplete`: the pieces have reached the hero; `onTravelComplete`: the effect is over.
    void PlaceAt(int count, Vec3 position, std::function<void()> onComplete, std::function<void()> onTravelComplete);
    void Collect(); // once; called at the latest on arrival

protected:
    void OnUpdate() override;

private:
    CScrapParticleEmit* TakeEmit();
    CScrapParticleEmit* Make();

    std::vector<Ref<CScrapParticleEmit>> particleTemplates; // authored, inactive

    std::deque<Ref<CScrapParticleEmit>> emitsPool;
    std::vector<Ref<CScrapParticleEmit>> runningEmits;
    float startTime = 0;
    std::function<void()> onComplete, onTravelComplete;
};

#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class BuildContext;
class CPoolIdBase;

// Sends its object back to the pool after a while. An object of no pool is destroyed.
class CReturnToPoolAfterTime : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CReturnToPoolAfterTime)

public:
    void Init(); // the time begins to run
    void OnPoolInit() override;
    void OnReturnToPool() override;
    void OnGetFromPool() override;
    virtual void DestroyObject();
    void SetDeatroyDelay(float delay) { destroyDelay = delay; }
    void OnBuild(BuildContext& context);
    // As long as the longest particles of the object live.
    void RefreshDuration();

protected:
    void OnUpdate() override;

    // authored
    std::optional<float> destroyDelay; // left out: as long as its particles live, or 3 seconds without any
    bool returnToParent = false;       // goes back under the pool's own object

private:
    float destroyTime = 0; // on the clock of the level
    Ref<CPoolIdBase> poolId;
};

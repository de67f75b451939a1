#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class BuildContext;
class CPoolIdBase;

// Returns its object to the pool after a delay. Destroys it if it has no pool.
class CReturnToPoolAfterTime : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CReturnToPoolAfterTime)

public:
    void Init(); // starts the delay
    void OnPoolInit() override;
    void OnReturnToPool() override;
    void OnGetFromPool() override;
    virtual void DestroyObject();
    void SetDeatroyDelay(float delay) { destroyDelay = delay; }
    void OnBuild(BuildContext& context);
    // Sets the delay to the longest lifetime of the object's particles.
    void RefreshDuration();

protected:
    void OnUpdate() override;

    // authored
    std::optional<float> destroyDelay; // empty: lifetime of the particles, or 3 seconds without particles
    bool returnToParent = false;       // attaches the object to the pool's object

private:
    float destroyTime = 0; // level time
    Ref<CPoolIdBase> poolId;
};

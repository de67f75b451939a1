#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include <functional>

// A drop that waits for a moment and then flies to the hero.
class CFollowPlayerItem : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CFollowPlayerItem)

public:
    void OnPoolInit() override {}
    void OnReturnToPool() override { onComplete = nullptr; }
    void OnGetFromPool() override {}
    virtual void PlaceAt(Vec3 position, std::function<void()> onComplete);
    void Collect(); // credits the drop, once; called at the latest on arrival

protected:
    void OnUpdate() override;

private:
    float startTime = 0;
    std::function<void()> onComplete;
};

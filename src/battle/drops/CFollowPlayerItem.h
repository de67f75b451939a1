#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include <functional>

// Something that rests for a moment and then flies to the hero by itself.
class CFollowPlayerItem : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CFollowPlayerItem)

public:
    void OnPoolInit() override {}
    void OnReturnToPool() override { onComplete = nullptr; }
    void OnGetFromPool() override {}
    virtual void PlaceAt(Vec3 position, std::function<void()> onComplete);
    void Collect(); // what it brings, once; at the latest when it arrives

protected:
    void OnUpdate() override;

private:
    float startTime = 0;
    std::function<void()> onComplete;
};

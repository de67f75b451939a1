#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/render/Material.h"
#include <functional>

class CAgent;
class Line;

// A lightning that leaps to a fighter and strikes when it arrives. Its far end follows him.
class CAbilityElectricBase : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CAbilityElectricBase)

public:
    void Init(Vec3 source, CAgent* target, std::function<void()> onHit = nullptr);

    void OnPoolInit() override;
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

protected:
    void OnUpdate() override;
    virtual void OnHit() = 0;
    void Strike(float damage); // a share of the run's base damage

private:
    Routine Travel(float seconds);

    float moveSpeed = 60; // authored

    Ref<CAgent> targetAgent;
    Ref<Line> lineRenderer;
    ValueBlock values; // what its line is told
    float destroyTime = 0, darkTime = 0;
    std::function<void()> arrived;
};

#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/render/Material.h"
#include <functional>

class CAgent;
class Line;

// A lightning bolt that flies to a fighter and hits on arrival. Its end follows the fighter.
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
    void DealDamage(float damage); // a factor for the run's base damage

private:
    Routine Travel(float seconds);

    float moveSpeed = 60; // authored

    Ref<CAgent> targetAgent;
    Ref<Line> lineRenderer;
    ValueBlock values; // material parameters of the line
    float destroyTime = 0, darkTime = 0;
    std::function<void()> arrived;
};

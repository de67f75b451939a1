#pragma once
#include "agents/projectiles/CProjectileAutoRocketAutonomeBase.h"

// A homing rocket that finds its target itself. Each rocket searches in every fifth frame only.
class CProjectileAutoRocketAutonome final : public CProjectileAutoRocketAutonomeBase {
    DESCRIBED(CProjectileAutoRocketAutonome)

public:
    static constexpr int LOAD_BALANCER = 5;

    void InitWithDir(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;

protected:
    void OnReflect() override;

private:
    CAgent* GetTarget() const;

    int loadBalancedIndex = 0;
    Ref<CAgent> target;
    static inline int sharedLoadBalancedIndex = 0;
};

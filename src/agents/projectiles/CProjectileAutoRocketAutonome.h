#pragma once
#include "agents/projectiles/CProjectileAutoRocketAutonomeBase.h"

// Finds an enemy by itself. Of five such rockets, one looks around in each frame.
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

#pragma once
#include "agents/projectiles/CProjectileBalistics.h"

// A ball that hops over the ground, each hop shorter than the one before.
class CProjectileBouncingBall final : public CProjectileBalistics {
    DESCRIBED(CProjectileBouncingBall)

public:
    static constexpr float BASE_JUMP_LENGHT = 10;

    void InitWithDir(const SShot& shot) override;
    bool CanPiercThrueEnemy() const override { return false; }

protected:
    void OnProjectileColllisionWithGeometry(CHitzone& hitZone, const RayHit& hit, float time) override;

private:
    // authored
    int bouncesCount = 5;
    float jumpFriction = 0.9f;
};

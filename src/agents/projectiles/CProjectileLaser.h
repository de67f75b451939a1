/*
 * Joins the beam of the base class to the projectile interface, so that a hit can ask it for
 * damage, force, direction and owner, and to the pool interface for reuse. Init() prepares it for
 * each use, and SetDir() turns it while it burns.
 */
#pragma once
#include "agents/projectiles/CProjectileLaserBase.h"
#include "agents/projectiles/IProjectile.h"
#include "engine/pools/IPoolable.h"

// An enemy's laser beam, which the enemy holds and turns.
class CProjectileLaser final : public CProjectileLaserBase, public IProjectile, public IPoolable {
    DESCRIBED(CProjectileLaser)

public:
    void Init(CAgent* newOwner, Vec3 position, Vec3 initialDirection, float newDamage, LayerMask mask);
    void SetDir(Vec3 newDirection);

    float DamageMod() const override { return 1; }
    float Damage() const override { return damage; }
    // Comes only from SetForce(); neither Init() nor SetDir() changes it.
    Vec3 Force() const override { return force; }
    void SetForce(Vec3 newForce) { force = newForce; }
    CAgent* Owner() const override { return owner.Get(); }
    Vec3 Direction() const override { return direction; }

    void OnPoolInit() override {}
    // Drops the reference to the enemy, so a beam waiting in the pool has no owner until the next
    // Init().
    void OnReturnToPool() override { owner = nullptr; }
    void OnGetFromPool() override {}

protected:
    void OnCollisionDamageTick(CAgent& hero, CHitzone& hitZone, Vec3 hitPoint) override;

private:
    float damage = 0;
    Ref<CAgent> owner;
    Vec3 direction, force;
};

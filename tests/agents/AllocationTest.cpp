/*
 * Runs a fight that uses pooled shots, explosions and particles, and expects no heap allocation
 * once it has warmed up. The healths of 1e9 keep both targets alive throughout, so the load stays
 * the same.
 */
#include "agents/explosions/CExplosionGrenade.h"
#include "agents/projectiles/CProjectileEnemy.h"
#include "bench/Allocations.h"
#include "tests/agents/BattleFixture.h"

class AllocationTest : public BattleFixture {};

// Immediate and delayed shots, hits, explosions, actions and damage over time.
TEST_F(AllocationTest, FightsDontAllocate) {
    PoolShot<CProjectileEnemy>(EProjectileId::Slime, {{"radius", 0.3f}});
    Pool<CPoolIdExplosions, CExplosionGrenade>(pools.explosion, EExplosionId::Grenade);
    templates.back()->Add<CReturnToPoolAfterTime>()->SetDeatroyDelay(0.5f);
    for (EParticleId id : {EParticleId::BlazeEffect, EParticleId::PoisonEffect})
        Pool<CPoolIdParticles, CExtendedBehaviour>(pools.particles, id);
    Wall({0, 1, 20}, {40, 2, 1});
    CDummy &shooter = Dummy({0, 0, 1}), &victim = Dummy({0, 0, 8}, 1e9f);
    Dummy({1, 0, 9}, 1e9f);
    SShot shot = Shot(EProjectileId::Slime, &shooter);
    shot.avaliblePiercings = 1;
    shot.explosionData = SProjectileExplosionData{.explosionRadius = 2, .explosionId = EExplosionId::Grenade};
    auto fight = [&](int frames) {
        for (int i = 0; i < frames; i++) {
            if (i % 10 == 0) {
                // Shots at frames 0, 20 and 40 leave at once, those at 10, 30 and 50 after 0.2 s.
                shot.delay = i % 20 ? 0.2f : 0;
                manager.FireProjectileKineticInDir(shot);
            }
            if (i % 30 == 0)
                victim.AddDebuff(i % 60 ? EDebuffType::Blaze : EDebuffType::Poison);
            world.Step();
        }
    };
    // Pools and containers grow to their full size here. Counting from the start would include
    // that growth.
    fight(600);
    size_t before = Allocations::Count();
    fight(300);
    EXPECT_EQ(Allocations::Count() - before, 0u);
}

/*
 * Runs companions in a simulated battle and compares enemy health, positions and states before and
 * after a stretch of game time. The helpers open a battle with one companion and silence the
 * hero's weapon, so that lost enemy health can be put down to the companion, and then place
 * enemies that outlast the measurement. A battle has to be open before an enemy is placed. Tests
 * that raise isBoss lower it again by hand before they end, because the flag sits in the enemy's
 * Config and not in the enemy itself.
 */
#include "agents/CHitzone.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/animation/CAnimatorControllerBase.h"
#include "agents/projectiles/CProjectileEnemy.h"
#include "ai/CAgentMinionDarkNun.h"
#include "ai/CAiStateBase.h"
#include "ai/CEnemyCollider.h"
#include "ai/CEnemyManager.h"
#include "ai/Shots.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigItemMinion.h"
#include "pools/CPoolIdEnemies.h"
#include "tests/agents/HeroFixture.h"
#include "tests/agents/Walls.h"

class Companions : public HeroFixture {
protected:
    // Expects Open to have spawned the companion already: at(0) throws if the list is empty. The
    // reference belongs to the battle just opened, so a later call needs a fresh one.
    CAgentAlies& OpenWith(EAiId kind) {
        Open({{"companions", std::vector{kind}}, {"health", 100000.0f}});
        hero->WeaponController()->SetEnabled(false);
        return *battle->EnemyManager->alies.at(0);
    }
    // An enemy with so much health that it never dies.
    CAgentEnemy& Target(Vec3 position) {
        // Enemy supplies the object, and the second spawn at the same place replaces its health
        // with a million.
        CAgentEnemy& enemy = Enemy(position);
        enemy.DoSpawn(position, Quat(), 1e6f);
        return enemy;
    }
};

TEST_F(Companions, DealTheDamageThatTheMenuShows) {
    int kinds = 0;
    for (CConfigItemBase* owned : CResources::GetItems()) {
        auto* item = dynamic_cast<CConfigItemMinion*>(owned);
        if (!item)
            continue;
        SCOPED_TRACE(EnumName(item->aiId));
        kinds++;
        OpenWith(item->aiId);
        CAgentEnemy& enemy = Target({0, 0, 18});
        enemy.Config->isBoss = true; // otherwise the sniper might kill it with one shot
        // These three seconds stay out of the measurement, so that walking up and taking aim don't
        // lower the average.
        world.Run(3);
        float before = enemy.Health();
        world.Run(21);
        enemy.Config->isBoss = false;
        constexpr float missiles = 0.12f; // the mech's additional missiles
        // The ratio of measured to promised damage per second must be 1 within 0.12. For a
        // companion listed at 100, 21 seconds promise 2100, so a loss between 1848 and 2352
        // passes.
        EXPECT_NEAR((before - enemy.Health()) / 21 / item->GetDPSByLevel(1), 1, missiles);
    }
    // Without this count the test would also pass if no item were a companion.
    EXPECT_EQ(kinds, 9);
}

TEST_F(Companions, CriticalHitsDoDoubleDamage) {
    CAgentAlies& companion = OpenWith(EAiId::MinionSoldier);
    CAgentEnemy& enemy = Target({0, 0, 18});
    auto& shot = world.Spawn<CProjectileEnemy>();
    shot.InitWithDir({.dir = {0, 0, 1}, .owner = &companion});
    // Asks for the damage directly instead of letting the shot fly. Chances of 0 and 1 take luck
    // out of the result.
    auto damage = [&](float chance) {
        run->GetMinionInfo(EAiId::MinionSoldier)->CritChance = chance;
        return companion.GetShootersProjectileDamage(shot, *enemy.HitZones()[0]).damage;
    };
    const float plain = damage(0);
    // If plain were 0, the doubling below would hold for a companion that does no damage at all.
    EXPECT_GT(plain, 0);
    EXPECT_FLOAT_EQ(damage(1), 2 * plain);
}

TEST_F(Companions, FollowTheHero) {
    CAgentAlies& companion = OpenWith(EAiId::MinionSoldier);
    for (Vec2 direction : {Vec2{0, 1}, Vec2{1, 0}, Vec2{-1, -0.5f}}) {
        Thumb(direction);
        // The hero walks for 2.5 seconds and then stands for 2, which gives the companion time to
        // close the gap before the distance is checked.
        world.Run(2.5f);
        Lift();
        world.Run(2);
        EXPECT_LT(Distance(companion.Position(), hero->Position()), 5);
    }
    // After a teleport it comes back.
    companion.Teleport(hero->Position() + Vec3{6, 0, 0}, Quat());
    // It starts 6 units away, beyond the limit of 5, so standing still would fail.
    world.Run(2);
    EXPECT_LT(Distance(companion.Position(), hero->Position()), 5);
}

TEST_F(Companions, SniperKeepsItsTarget) {
    CAgentAlies& sniper = OpenWith(EAiId::MinionSniper);
    CAgentEnemy& first = Target({0, 0, 20});
    first.Config->isBoss = true;
    world.Run(3);
    // To the sniper's side, so that this enemy isn't in the line of fire.
    const float side = sniper.Position().x > 0 ? 1 : -1, aside = sniper.Position().x + side * 3;
    // Nearer than the first enemy but off to the side: with the sniper at x -2, side is -1 and
    // aside is -5. A sniper that simply took the closest enemy would switch to this one.
    CAgentEnemy& nearer = Target({aside, 0, 15});
    float fullHealth = nearer.Health();
    world.Run(4);
    // Exact equality is intended, since a single hit would change the value.
    EXPECT_EQ(nearer.Health(), fullHealth);
    first.InstaKill();
    world.Run(3);
    EXPECT_LT(nearer.Health(), fullHealth);
    // It doesn't fire at a wall.
    CAgentEnemy& seen = Target({-6 * side, 0, 20});
    fullHealth = seen.Health();
    // The wall stands just in front of the nearer enemy at z 15, so the sniper has to pick the one
    // on the other side to do damage.
    Wall({aside, 2, 14.2f}, {3, 4, 0.2f});
    world.Run(3);
    EXPECT_LT(seen.Health(), fullHealth);
    // The flag was raised through first, so lowering it here relies on both enemies using the same
    // Config record.
    nearer.Config->isBoss = false;
}

// At a high frame rate.
TEST_F(Companions, SniperFacesItsTarget) {
    CAgentAlies& sniper = OpenWith(EAiId::MinionSniper);
    CAgentEnemy* enemy = nullptr;
    int shots = 0;
    // The handler captures enemy by reference, because the pointer is still null here and changes
    // with each side. No shot may come before the first target is set.
    sniper.AgentActionHandler.OnAgentAction.Add(Bind(&sniper, [&](CAgentAction& action) {
        if (action.ActionType() != EAgentActionType::FireAi || !action.IsActive())
            return;
        shots++;
        const Vec3 offset = enemy->Position() - sniper.Position();
        // Height is dropped from the offset, so only the turn around the vertical axis counts.
        EXPECT_LT(Angle(sniper.AnimController()->ForwardDir(), Vec3{offset.x, 0, offset.z}), 45) << "shot " << shots;
    }));
    // The second target appears on the opposite side, which forces a large turn between shots.
    for (float side : {-7.0f, 7.0f}) {
        enemy = &Target({side, 0, 12});
        enemy->Config->isBoss = true;
        for (int frame = 0; frame < 144 * 3; frame++)
            world.Step(1 / 144.0f);
        enemy->InstaKill();
        enemy->Config->isBoss = false;
        world.Run(1);
    }
    // The angle is checked only inside the handler, so a sniper that never fired would otherwise
    // pass.
    EXPECT_GT(shots, 2);
}

TEST_F(Companions, SniperIgnoresImmortalTargets) {
    OpenWith(EAiId::MinionSniper);
    CAgentEnemy& first = Target({0, 0, 13});
    first.Config->isBoss = true;
    world.Run(3);
    CAgentEnemy& other = Target({3, 0, 18});
    CBlockers::Hold shield;
    // The first enemy is closer and has been the target for three seconds, so only its immortality
    // gives the sniper a reason to change. The Hold stays in scope during the wait below.
    first.SetImmortal(true, shield);
    const float fullHealth = other.Health();
    world.Run(4);
    EXPECT_LT(other.Health(), fullHealth);
    first.Config->isBoss = false;
}

TEST_F(Companions, StopProjectilesOnlyWithAShield) {
    CAgentAlies& companion = OpenWith(EAiId::MinionBiker);
    EXPECT_FALSE(companion.GetEnemyCollider()->Enabled());
    // The collider must react at once, as no frame runs between this call and the check.
    run->AddAbility(EAbilityId::MinionShield);
    EXPECT_TRUE(companion.GetEnemyCollider()->Enabled());
    world.Run(0.5f);
    EXPECT_FALSE(companion.IsDead());
}

TEST_F(Companions, MissilesExplode) {
    CAgentAlies& mech = OpenWith(EAiId::MinionMech);
    mech.SetState(EEnemyStateId::None);
    const Vec3 aimedAt = mech.Position() + Vec3{0, 0, 8};
    // The second enemy stands 1.8 units beside the line of flight, so it is the blast that has to
    // reach it.
    const CAgentEnemy* enemies[] = {&Target(aimedAt), &Target(aimedAt + Vec3{1.8f, 0, 0})};
    const float fullHealth = enemies[0]->Health();
    Shots::Fire(mech, {.weapon = EEnemyWeapon::MinionMechCannon, .direction = {0, 0, 1}, .origin = mech.CenterPoint()});
    world.Run(0.7f);
    for (const CAgentEnemy* enemy : enemies)
        EXPECT_LT(enemy->Health(), fullHealth);
}

TEST_F(Companions, DarkNunPraysInEachRun) {
    auto& nun = dynamic_cast<CAgentMinionDarkNun&>(OpenWith(EAiId::MinionDarkNun));
    run->SetCurrentRound(5);
    // The second pass uses the same object again, so it shows whether the nun still answers the
    // event after a trip through the pool.
    for (int life = 0; life < 2; life++) {
        world.Run(1);
        battle->LevelController->OnRoomCompletedEvent.Invoke(&battle->Room(), false);
        // ASSERT leaves the test here if there is no state, before the next line dereferences it.
        ASSERT_TRUE(nun.CurrentState());
        EXPECT_EQ(nun.CurrentState()->StateId(), EEnemyStateId::SpecialAttack);
        world.Run(3);
        EXPECT_NE(nun.CurrentState()->StateId(), EEnemyStateId::SpecialAttack);
        // She leaves the manager first and enters the pool second. Getting the same address from
        // SpawnAi proves that she was reused and keeps the nun reference valid for the next pass.
        battle->EnemyManager->RemoveAi(&nun);
        nun.Get<CPoolIdEnemies>()->ReturnToPool();
        EXPECT_EQ(battle->EnemyManager->SpawnAi(EAiId::MinionDarkNun, hero->Position(), Quat(), 0), &nun);
    }
}

#include "agents/animation/CAnimatorControllerPlayer.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "battle/input/CInput.h"
#include "battle/input/CInputController.h"
#include "bench/Allocations.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemWeapon.h"
#include "platform/animation/Animator.h"
#include "tests/agents/HeroFixture.h"
#include "tests/agents/Walls.h"

class HeroFight : public HeroFixture {
protected:
    CAgentEnemy* Seen() const {
        return CEnemyTargetSensor::GetClosestVisibleEnemy(hero->Position(), {}, hero.Get(), true);
    }
    // Seconds until he fires.
    float UntilShot(float atMost = 3) {
        int before = run->GetAmmo(run->CurrentWeapon());
        for (float t = frame; t < atMost; t += frame) {
            world.Step(frame);
            if (run->GetAmmo(run->CurrentWeapon()) < before)
                return t;
        }
        return atMost;
    }
};

// Shots are delayed to the next frame, and the next interval must compensate for it. But time in which he couldn't fire
// isn't made up for.
TEST_F(HeroFight, FireRateDoesntDependOnTheFrameRate) {
    for (int rate : {20, 60, 144}) {
        Open();
        const float step = 1.0f / static_cast<float>(rate);
        Enemy({5, 0, 30}).DoSpawn({5, 0, 30}, Quat(), 1e6f); // never dies
        run->FireRate = 0.37f;
        auto shots = [&](float seconds) {
            const EItemId gun = run->CurrentWeapon();
            int fired = 0;
            for (float time = 0; time < seconds; time += step) {
                run->ResetAmmo(gun);
                world.Step(step);
                fired += !run->HaveFullAmmo(gun);
            }
            return fired;
        };
        shots(1);
        EXPECT_NEAR(shots(37), 100, 1) << rate;
        for (int i = 0; i < 5; i++) {
            Thumb({0, i % 2 ? 1.0f : -1.0f});
            shots(0.6f); // longer than the interval between two shots
            Lift();
            EXPECT_EQ(shots(0.45f), 1) << rate;
        }
    }
}

// An enemy that has become immortal, for example during a countdown, isn't fired at.
TEST_F(HeroFight, DoesntFireAtImmortalEnemies) {
    Open();
    CAgentEnemy& enemy = Enemy({5, 0, 30});
    run->FireRate = 0.5f;
    UntilShot();
    world.Run(0.1f); // he aims at it again
    CBlockers::Hold untouched;
    enemy.SetImmortal(true, untouched);
    EXPECT_EQ(UntilShot(1), 1);
    enemy.SetImmortal(false, untouched);
    EXPECT_LT(UntilShot(1), 0.2f);
}

TEST_F(HeroFight, HitsOnImmortalEnemiesCountAsDamageDealt) {
    Open();
    CAgentEnemy& enemy = Enemy({5, 0, 30});
    hero->WeaponController()->SetEnabled(false);
    CBlockers::Hold untouched;
    enemy.SetImmortal(true, untouched);
    const float health = enemy.Health();
    const std::function<void()> hits[] = {[&] { enemy.DoExternalDamage(7); }, [&] { enemy.OnBoltHit(1); }};
    for (const auto& hit : hits) {
        const int before = hero->DamageCounter();
        hit();
        EXPECT_GT(hero->DamageCounter(), before);
        EXPECT_EQ(enemy.Health(), health);
    }
}

TEST_F(HeroFight, FiresShortlyAfterStopping) {
    Open();
    CAgentEnemy& enemy = Enemy({5, 0, 30});
    Thumb({0, 1});
    EXPECT_EQ(UntilShot(0.8f), 0.8f);
    EXPECT_EQ(hero->WeaponController()->Target.Get(), &enemy); // he also aims while he walks
    Lift();
    float time = UntilShot();
    EXPECT_GE(time, 0.1f);
    EXPECT_LE(time, 0.16f); // plus or minus a physics step
    EXPECT_GT(Dot(hero->GetTransform().Forward(), Normalized(enemy.Position() - Position())), 0.99f);
}

TEST_F(HeroFight, ReloadsWhenEmptyAndInEachRoom) {
    Open();
    Enemy({5, 0, 30});
    EItemId weapon = run->CurrentWeapon();
    while (run->GetAmmo(weapon) > 1)
        run->DecreaseAmmo(weapon);
    UntilShot();
    EXPECT_EQ(run->GetAmmo(weapon), 0);
    world.Run(run->GetReloadDuration(weapon) - 0.1f);
    EXPECT_EQ(run->GetAmmo(weapon), 0);
    world.Run(0.2f);
    EXPECT_GT(run->GetAmmo(weapon), 20);

    run->DecreaseAmmo(weapon);
    battle->LevelController->OnRoomChanged.Invoke(&battle->Room());
    EXPECT_TRUE(run->HaveFullAmmo(weapon));
}

// Otherwise the first shot in the next room would interrupt the animation.
TEST_F(HeroFight, ANewRoomEndsTheReloadAnimation) {
    Open();
    const auto isReloading = [&arms = *hero->InChildren<CAnimatorControllerPlayer>()->InChildren<Animator>()] {
        return arms.Now(1).state == Hash("Reload");
    };
    hero->WeaponController()->DoReload();
    world.Run(0.2f);
    EXPECT_TRUE(isReloading());
    battle->LevelController->OnRoomChanged.Invoke(&battle->Room());
    world.Run(0.1f);
    EXPECT_FALSE(isReloading());
}

// The charge increases while he doesn't fire, and is used up by the next shot.
TEST_F(HeroFight, OneShotUsesUpTheCharge) {
    Open({{"weapon", EItemId::Weapon_PlasmaRifleSmall}});
    auto* charge = hero->WeaponController()->WeaponChargeController();
    const auto& gun = *CResources::GetWeaponConfig(run->CurrentWeapon());
    for (const bool hasAbility : {false, true}) { // the charge must take as long as the menu shows
        if (hasAbility)
            hero->AddAbility(EAbilityId::ReloadSpeedBoost);
        charge->SetChargeValue(0);
        world.Run(gun.GetChargeDuration(run->ReloadSpeedModificator) - 0.05f);
        EXPECT_LT(charge->CurrentCharge(), 1);
        world.Run(0.1f);
        EXPECT_EQ(charge->CurrentCharge(), 1);
    }
    EXPECT_EQ(hero->WeaponController()->GetOverrideProjectile(run->CurrentWeapon()), EProjectileId::PlasmaBig);
    EXPECT_EQ(hero->WeaponController()->GetDamageMod(), 3);
    Enemy({5, 0, 30});
    world.Run(0.1f);
    EXPECT_LT(charge->CurrentCharge(), 0.2f);
    EXPECT_EQ(hero->WeaponController()->GetDamageMod(), 1);
}

TEST_F(HeroFight, TargetsTheNearestVisibleEnemy) {
    Open();
    EXPECT_EQ(Seen(), nullptr);
    CAgentEnemy &near = Enemy({0, 0, 16}), &far = Enemy({6, 0, 20});
    EXPECT_EQ(Seen(), &near);
    Wall({0, 1, 13}, {2, 4, 1});
    world.Step();
    EXPECT_EQ(Seen(), &far);
    CBlockers::Hold untouched;
    far.SetImmortal(true, untouched);
    EXPECT_EQ(Seen(), nullptr);
    hero->AddAbility(EAbilityId::BouncyWallAmmo); // ricochets can reach it
    EXPECT_EQ(Seen(), &near);
}

// An enemy that he touches must not be ignored.
TEST_F(HeroFight, FiresAtAnEnemyHeTouches) {
    Open({{"enemies", std::vector<CHeroTestBattle::SEnemyPosition>{{EAiId::ZombiePlant, {0, 0, 20}}}}});
    CAgentEnemy& plant = *battle->EnemyManager->enemies.front();
    for (Vec3 beside : {Vec3{}, Vec3{0.3f, 0, 0}, Vec3{0, 0, -0.6f}}) {
        Put(plant.Position() + beside);
        EXPECT_EQ(Seen(), &plant) << beside.x << " " << beside.z;
        float before = plant.Health();
        EXPECT_LT(UntilShot(), 1.5f);
        world.Run(0.1f);
        EXPECT_LT(plant.Health(), before) << beside.x << " " << beside.z;
    }
}

TEST_F(HeroFight, AbilitiesAffectTheNextShot) {
    Open();
    Enemy({0, 0, 34});
    Thumb({0, -1});
    world.Run(2); // until his last shots have hit
    ASSERT_EQ(Shots(), 0u);
    hero->AddAbility(EAbilityId::FrontBulletPlusOne);
    hero->AddAbility(EAbilityId::RearBullet);
    Lift();
    UntilShot();
    EXPECT_EQ(Shots(), 3u);
}

// After warming up, with forty enemies in sight.
TEST_F(HeroFight, FramesDontAllocate) {
    Open({{"damage", 0.01f}});
    CBaseGame::Instance()->StopRoutines(); // no background loading
    std::vector<CAgentEnemy*> enemies;
    for (int i = 0; i < 40; i++)
        enemies.push_back(&Enemy({static_cast<float>(i % 10) * 2 - 9, 0, 20 + static_cast<float>(i / 10) * 3}));
    Find::First<CInputController>()->SetActive(false); // the allocations of the user interface don't count here
    auto walk = [this] {
        CInput::SetAxisValue(EInputAxis::Move, {0, 1});
        world.Run(0.5f);
        CInput::SetAxisValue(EInputAxis::Move, {0, -1});
        world.Run(0.5f);
    };
    walk();
    walk();
    size_t before = Allocations::Count();
    walk();
    EXPECT_EQ(Allocations::Count() - before, 0u);
}

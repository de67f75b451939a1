/*
 * Tries out the hero's equipment in a real scene: super items, weapons, boomerangs, the shield and
 * the demons of the exorcism ability. A test opens a battle with the wanted loadout, places an
 * enemy if it needs one, triggers the item and lets time pass before it looks at health, debuffs
 * or the hero's figures. Where an enemy's loss must come from the item alone, the hero's weapon is
 * switched off first. Time scale and item configs are shared by the whole program, so tests that
 * touch them also check or restore them.
 */
#include "agents/CHitzone.h"
#include "agents/actions/CAgentActionFireSamuraiStorm.h"
#include "agents/effects/CDebuffsController.h"
#include "agents/player/CBoomerangManager.h"
#include "agents/player/CExorcismController.h"
#include "agents/player/CPlayerBlades.h"
#include "agents/player/CPlayerSuperItemController.h"
#include "agents/player/CPlayerWeaponModel.h"
#include "agents/projectiles/CProjectileBase.h"
#include "agents/summons/CAutoTurret.h"
#include "agents/summons/CBoomerang.h"
#include "agents/summons/CExorcismDemon.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "battle/CObjectLayer.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "platform/render/Light.h"
#include "platform/render/Line.h"
#include "platform/render/Particles.h"
#include "platform/render/Renderer.h"
#include "pools/CPoolHolder.h"
#include "tests/agents/HeroFixture.h"

class Arsenal : public HeroFixture {
protected:
    const char* Scene() const override { return "hero"; }
    // Fills the charge and presses the key. The step is needed for the press to be noticed, so the
    // item is in use when this returns.
    void Use() {
        run->SetSuperItemCooldown(1);
        world.Press(Key::R);
        world.Step(frame);
    }
    bool IsInUse() const { return hero->Get<CPlayerSuperItemController>()->IsInUse(); }
};

TEST_F(Arsenal, EverySuperItemHasAnEffectAndEnds) {
    struct {
        EItemId item;
        bool hurts;
    } table[] = {{EItemId::SuperItem_FreezeWave, false},     {EItemId::SuperItem_TimeMachine, false},
                 {EItemId::SuperItem_Grenade, true},         {EItemId::SuperItem_Psycho, false},
                 {EItemId::SuperItem_AutomatedTurret, true}, {EItemId::SuperItem_Boxer, true},
                 {EItemId::SuperItem_MolotovCoctail, true},  {EItemId::SuperItem_Blades, true}};
    for (auto [item, hurts] : table) {
        SCOPED_TRACE(EnumName(item));
        Open({{"superItem", item}, {"damage", 60.0f}});
        // The blades stay around the hero, so their victim must stand closer.
        CAgentEnemy& enemy = Enemy({0, 0, item == EItemId::SuperItem_Blades ? 14.0f : 20.0f});
        hero->WeaponController()->SetEnabled(false); // he doesn't fire
        world.Run(0.5f);                             // until his last shots have hit
        float healthy = enemy.Health(), rate = hero->WeaponController()->GetFireRate();
        // Just below a full charge, to show that the key does nothing until 1 is reached.
        run->SetSuperItemCooldown(0.99f);
        world.Press(Key::R);
        world.Step(frame);
        EXPECT_EQ(run->SuperItemUsesCount(), 0); // not charged yet
        Use();
        Thumb({0, -1}); // he moves away
        EXPECT_EQ(run->SuperItemUsesCount(), 1);
        EXPECT_EQ(run->SuperItemCooldown(), 0);
        // Read right after use, because these effects are temporary. Each belongs to one item, so
        // the three checks below also prove that the other items leave pace, fire rate and frost
        // alone.
        float pace = Time::Scale(), hisRate = hero->WeaponController()->GetFireRate();
        EXPECT_EQ(enemy.FreezeValue > 0, item == EItemId::SuperItem_FreezeWave);
        EXPECT_EQ(pace, item == EItemId::SuperItem_TimeMachine ? 0.5f : 1);
        EXPECT_EQ(hisRate < rate, item == EItemId::SuperItem_Psycho);
        world.Run(3);
        Lift();
        EXPECT_EQ(enemy.Health() < healthy, hurts);
        // Long enough for every item to end. Whatever it changed must then be back at the values
        // from before, and no turret may be left.
        world.Run(20);
        EXPECT_FALSE(IsInUse());
        EXPECT_EQ(Time::Scale(), 1);
        EXPECT_EQ(hero->WeaponController()->GetFireRate(), rate);
        EXPECT_EQ(Find::First<CAutoTurret>(), nullptr);
    }
}

TEST_F(Arsenal, LaserBeamsStartAtTheMuzzle) {
    Open({{"weapon", EItemId::Weapon_TechtronLaserM50}});
    Enemy({-6, 0, 26});
    const Line* beam = nullptr;
    for (int i = 0; i < 120 && !beam; i++) {
        world.Step(frame);
        for (const auto& shot : battle->ProjectilesManager->Projectiles())
            beam = shot->GetObject().InChildren<Line>();
    }
    ASSERT_TRUE(beam);
    // The muzzle is looked up after the beam has appeared, because the hero turns to aim and the
    // weapon moves with him.
    const Vec3 muzzle = hero->GetObject().InChildren<CPlayerWeaponModel>()->Muzzle()->Position();
    EXPECT_LT(Distance(beam->Point(0), muzzle), 1); // the weapon recoils
}

TEST_F(Arsenal, BladesFoldBeforeTheyDisappear) {
    Open({{"superItem", EItemId::SuperItem_Blades}});
    Use();
    const CPlayerBlades& blades = *hero->GetObject().InChildren<CPlayerBlades>(true);
    world.Run(1);
    EXPECT_EQ(blades.GetTransform().LocalScale().x, 1);
    float width = 1;
    // After the loop, width is the scale in the last frame in which the blades were visible.
    // Blades that vanish at full size would leave it at 1.
    for (; blades.GetObject().IsActive(); world.Step(frame))
        width = blades.GetTransform().LocalScale().x;
    EXPECT_LT(width, 0.3f);
}

// The auto turret fires the same projectiles as enemies. The player avoids red ones.
TEST_F(Arsenal, ProjectilesAreRedOnlyIfTheyDamageTheHero) {
    Open({{"superItem", EItemId::SuperItem_AutomatedTurret}});
    auto* shot =
        CPoolHolder::Current()->projectiles.Get<CProjectileBase>(static_cast<int>(EProjectileId::ProjectileRed));
    // The same pooled shot is set up twice, first against the hero and then against enemies. So
    // the second pass also proves that the red of an earlier use is taken back.
    for (auto [victims, isRed] : {std::pair{CObjectLayerMask::Player(), true}, {CObjectLayerMask::Enemies(), false}}) {
        shot->InitWithDir({.dir = {0, 0, 1}, .damageGeometryCollisionLayerMask = victims});
        EXPECT_EQ(shot->InChildren<Light>()->GetColor().g < 0.5f, isRed);
    }
    // It was taken by hand and never fired, so nobody else gives it back.
    shot->Get<CPoolIdBase>()->ReturnToPool();
}

// It flies in an arc, so it must also hit a near enemy below it.
TEST_F(Arsenal, GrenadeHitsNearEnemies) {
    // The near distances are the hard ones, as the grenade is still high up there. The enemy is
    // placed relative to the hero, so the distance doesn't depend on the scene.
    for (float far : {2.5f, 5.0f, 7.0f}) {
        Open({{"superItem", EItemId::SuperItem_Grenade}});
        hero->WeaponController()->SetEnabled(false);
        CAgentEnemy& enemy = Enemy(hero->Position() + Vec3{0, 0, far});
        Use();
        world.Run(4);
        EXPECT_LT(enemy.Health(), enemy.MaxHp()) << far;
    }
}

TEST_F(Arsenal, MarksAroundTheHeroGoOutWithTheSlowMotion) {
    Open({{"superItem", EItemId::SuperItem_TimeMachine}});
    const auto marks = [] {
        int count = 0;
        for (const Particles* mark : Find::ByName("TimeMachine")->AllInChildren<Particles>())
            count += mark->Count();
        return count;
    };
    // A reference into the shared config. Writing to it changes the item for the whole program,
    // which is why the authored value is put back at the end.
    float& duration = CResources::GetItemConfig<CConfigItemSuper>(EItemId::SuperItem_TimeMachine)->bonus.value;
    const float authored = duration;
    // With an upgrade of 2 seconds the marks must stay 2 seconds longer. Marks with a fixed
    // lifetime would pass the first round and fail the second.
    for (float upgraded : {0, 2}) {
        duration = authored + upgraded;
        Use();
        // Half a second before the end there must still be particles, half a second after it none.
        world.Run(duration - 0.5f);
        EXPECT_GT(marks(), 0);
        world.Run(1);
        EXPECT_EQ(marks(), 0);
        world.Run(duration); // until it can be used again
    }
    duration = authored;
}

TEST_F(Arsenal, SlowMotionEndsWithTheBattle) {
    Open({{"superItem", EItemId::SuperItem_TimeMachine}});
    Enemy({0, 0, 20});
    Use();
    ASSERT_EQ(Time::Scale(), 0.5f);
    // Leaves the battle in the middle of the slow motion. The time scale outlives the scene, so
    // the next one would run at half speed if nobody reset it.
    Scenes::Load("services");
    world.Step();
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(Arsenal, RoomsChargeTheSuperItem) {
    Open({{"superItem", EItemId::SuperItem_Grenade}});
    auto* config = CResources::GetItemConfig<CConfigItemSuper>(EItemId::SuperItem_Grenade);
    CLevelController& level = *battle->LevelController;
    run->SetSuperItemCooldown(0);
    // A room reported with true as the second argument doesn't charge the item.
    level.OnRoomCompletedEvent.Invoke(&battle->Room(), true);
    EXPECT_EQ(run->SuperItemCooldown(), 0);
    level.OnRoomCompletedEvent.Invoke(&battle->Room(), false);
    float once = run->SuperItemCooldown();
    EXPECT_NEAR(once, config->rechargeSpeed / 40, 0.001f); // chapter 1 has forty rooms
    hero->AddAbility(EAbilityId::FasterSuperItemCharging);
    level.OnRoomCompletedEvent.Invoke(&battle->Room(), false);
    // The ability adds a fifth to each charge, so the second room gives 1.2 times the first: 1 +
    // 1.2 = 2.2.
    EXPECT_NEAR(run->SuperItemCooldown(), once * 2.2f, 0.001f);
}

TEST_F(Arsenal, ShieldsStopProjectilesFromTheirSide) {
    // Abilities from the start, as in a resumed run.
    Open({{"abilities", std::vector{EAbilityId::ShieldGuard}}, {"health", 10000.0f}});
    auto isHit = [&](Vec3 direction) {
        STestShot shot;
        float before = hero->Health();
        shot.direction = direction;
        hero->OnHitZoneHit(shot, *hero->HitZones()[0], hero->Position());
        return hero->Health() < before;
    };
    int caught = 0;
    // 72 directions in steps of 5 degrees. A shield of 52 degrees that is centred on one of them
    // catches 11, from -25 to 25, and a shifted one may catch 10.
    for (int angle = 0; angle < 360; angle += 5)
        caught += !isHit(RotateY({0, 0, 1}, static_cast<float>(angle)));
    EXPECT_NEAR(caught, 10, 1); // 26 degrees to both sides
}

TEST_F(Arsenal, BoomerangsComeInPairsAndFlyOutInFights) {
    Open();
    hero->AddAbility(EAbilityId::BlazingBoomerang);
    hero->AddAbility(EAbilityId::FreezingBoomerang);
    std::vector<CBoomerang*> blades = hero->GetObject().AllInChildren<CBoomerang>(true);
    // Two abilities with one pair each.
    ASSERT_EQ(blades.size(), 4u);
    CAgentEnemy& enemy = Enemy({0, 0, 17});
    hero->GetObject().InChildren<CBoomerangManager>()->FireBoomerangs();
    Thumb({0, 0.01f});
    world.Run(6);
    // Local positions are relative to the parent, so this is how far the blade has flown out.
    EXPECT_NEAR(Length(blades[0]->GetTransform().LocalPosition()), 7, 0.2f);
    // The two of a pair fly opposite each other, so their positions nearly cancel out.
    EXPECT_LT(Length(blades[0]->GetTransform().LocalPosition() + blades[1]->GetTransform().LocalPosition()), 0.3f);
    EXPECT_LT(enemy.Health(), enemy.MaxHp());
}

TEST_F(Arsenal, EachBoomerangHasItsEffect) {
    struct {
        EAbilityId boomerang;
        bool burns, freezes;
    } table[] = {{EAbilityId::Boomerang, false, false},
                 {EAbilityId::BlazingBoomerang, true, false},
                 {EAbilityId::FreezingBoomerang, false, true},
                 {EAbilityId::ElectrifyingBoomerang, false, false}};
    for (auto [boomerang, burns, freezes] : table) {
        SCOPED_TRACE(EnumName(boomerang));
        Open({{"abilities", std::vector{boomerang}}});
        hero->WeaponController()->SetEnabled(false); // he doesn't fire
        CAgentEnemy& enemy = Enemy({0, 0, 17});
        hero->GetObject().InChildren<CBoomerangManager>()->FireBoomerangs();
        // Burning and frost may be over before the six seconds are, so they are noted whenever
        // they are seen.
        bool hasBurnt = false, hasFrozen = false;
        for (int i = 0; i < 60; i++) {
            world.Run(0.1f);
            hasBurnt |= enemy.DebuffsController()->HaveDot(EDebuffType::Blaze);
            hasFrozen |= enemy.FreezeValue > 0;
        }
        EXPECT_LT(enemy.Health(), enemy.MaxHp());
        EXPECT_EQ(hasBurnt, burns);
        EXPECT_EQ(hasFrozen, freezes);
    }
}

TEST_F(Arsenal, SamuraiStormHitsTwiceAtEveryFrameRate) {
    // Every rate plays three seconds: 60 steps at 20 frames per second, 432 at 144. The loss must
    // be exactly two hits, so a hit that is skipped in a long step or repeated in short ones
    // fails.
    for (int rate : {20, 30, 45, 60, 144}) {
        Open();
        hero->WeaponController()->SetEnabled(false);
        CAgentEnemy& enemy = Enemy({0, 0, 15});
        hero->AgentActionHandler.AddAndFinish(CAgentActionFireSamuraiStorm::Get(hero.Get(), &enemy));
        for (int i = 0; i < rate * 3; i++)
            world.Step(1.0f / static_cast<float>(rate));
        EXPECT_EQ(enemy.MaxHp() - enemy.Health(), 2 * run->BaseDamage()) << rate;
    }
}

TEST_F(Arsenal, DemonsGiveTemporaryEffects) {
    Open({{"abilities", std::vector{EAbilityId::Exorcism}}});
    auto& demons = *hero->Get<CExorcismController>();
    float rate = hero->WeaponController()->GetFireRate(), damage = hero->WeaponController()->GetDamageMod();
    demons.ActivateDemonAbility(EDemonType::Green);
    demons.ActivateDemonAbility(EDemonType::Red);
    demons.ActivateDemonAbility(EDemonType::Blue);
    // A lower value is the better one here, as with the Psycho item. All three effects have to
    // work side by side.
    EXPECT_LT(hero->WeaponController()->GetFireRate(), rate);
    EXPECT_EQ(hero->WeaponController()->GetDamageMod(), damage * 1.5f);
    EXPECT_TRUE(hero->IsImmortal());
    Enemy({0, 0, 38});
    world.Run(3.1f); // the effects are over, the immortality ends a moment later
    EXPECT_EQ(hero->WeaponController()->GetDamageMod(), damage);
    // Renews the effect shortly after the first one. Immortality must then last more than 3.5 and
    // less than 4.5 seconds from this call.
    demons.ActivateDemonAbility(EDemonType::Blue);
    world.Run(3.5f);
    EXPECT_TRUE(hero->IsImmortal());
    world.Run(1);
    EXPECT_FALSE(hero->IsImmortal());

    auto hasDemon = [] {
        return std::ranges::any_of(Find::All<CExorcismDemon>(), [](const CExorcismDemon* demon) {
            return demon->Get<Renderer>()->IsEnabled(); // else it is fading out
        });
    };
    // Demons come by themselves at some point of the fight, so this waits up to 20 seconds for
    // one.
    for (int i = 0; i < 200 && !hasDemon(); i++)
        world.Run(0.1f);
    EXPECT_TRUE(hasDemon());
    demons.ActivateDemonAbility(EDemonType::Blue);
    battle->Room().SetCompleted(true, false); // effects are paused from now on
    // No step is made in between, so the demons must go as soon as the room is completed.
    EXPECT_FALSE(hasDemon()) << "demons disappear after the fight";
    world.Run(4.1f);
    EXPECT_FALSE(hero->IsImmortal() || demons.IsDemonAbilityActive(EDemonType::Blue));
    // An effect may also be started when the fight is already over.
    demons.ActivateDemonAbility(EDemonType::Blue);
    EXPECT_TRUE(hero->IsImmortal());
}

TEST_F(Arsenal, RedDemonHelpsEveryWeapon) {
    for (EItemId gun : {EItemId::Weapon_Mp5, EItemId::Weapon_PhantomRocketLauncher}) {
        std::vector<float> lost;
        // The plain run comes first, so lost[0] is the damage without the effect and lost[1] the
        // damage with it.
        for (bool hasEffect : {false, true}) {
            Open({{"weapon", gun}, {"abilities", std::vector{EAbilityId::Exorcism}}});
            // A critical hit in one of the two runs would spoil the ratio.
            run->CriticalChance = 0;
            if (hasEffect)
                hero->Get<CExorcismController>()->ActivateDemonAbility(EDemonType::Red);
            CAgentEnemy& enemy = Enemy({0, 0, 20});
            // Enough health to survive the first hit, so that the loss shows its full damage. If a
            // hit takes 60 without the demon, it must take 90 with it, give or take 1.
            enemy.DoSpawn({0, 0, 20}, Quat(), 1e4f);
            // Stops in the first frame with a loss. Counting over a fixed time would mix the
            // damage with the number of shots, which the demon isn't meant to change.
            for (int i = 0; i < 180 && enemy.Health() == 1e4f; i++)
                world.Step(frame);
            lost.push_back(1e4f - enemy.Health());
        }
        EXPECT_GT(lost[0], 0) << EnumName(gun);
        EXPECT_NEAR(lost[1], 1.5f * lost[0], 1) << EnumName(gun);
    }
}

// Any error in the log fails the test.
TEST_F(Arsenal, EveryWeaponDoesDamage) {
    // Goes through the configured items, so a new weapon is tested without a change here. Items of
    // other kinds are skipped by the cast.
    for (CConfigItemBase* item : CResources::GetItems()) {
        auto* weapon = dynamic_cast<CConfigItemWeapon*>(item);
        if (!weapon)
            continue;
        SCOPED_TRACE(EnumName(weapon->itemId));
        Open({{"weapon", weapon->itemId}});
        CAgentEnemy& enemy = Enemy({0, 0, 20});
        // Looks every 0.2 seconds and stops at the first damage, so that slow weapons get up to
        // four seconds and fast ones don't hold up the test.
        for (float time = 0; time < 4 && enemy.Health() == enemy.MaxHp(); time += 0.2f)
            world.Run(0.2f);
        EXPECT_LT(enemy.Health(), enemy.MaxHp());
    }
}

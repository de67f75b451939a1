#include "agents/actions/CAgentActionFireMeleeAi.h"
#include "agents/actions/CAgentActionFireMeleeAiInAngle.h"
#include "agents/animation/CAnimatorControllerBase.h"
#include "ai/CAiStateBase.h"
#include "ai/CEnemyCollider.h"
#include "ai/states/CEnemyStateChargeAttack.h"
#include "ai/states/CEnemyStateRootMotionAttack.h"
#include "ai/states/CEnemyStateRootMotionAttackJumperPro.h"
#include "battle/CObjectLayer.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigEnemyWeaponMortar.h"
#include "engine/CUtils.h"
#include "platform/navigation/NavAgent.h"
#include "platform/render/figures/Recipes.h"
#include "tests/ai/EnemyFixture.h"

namespace {
class MeleeAttacks : public EnemyFixture {
protected:
    // Looks at the configured states, so no enemy has to be spawned to find out. One matching
    // state is enough, even if the enemy has ranged attacks too.
    static bool IsMeleeEnemy(EAiId kind) {
        for (auto& [slot, state] : CResources::GetEnemyConfig(kind)->states)
            if ((dynamic_cast<const CEnemyStateRootMotionAttack*>(state.get()) &&
                 // fires projectiles instead
                 !dynamic_cast<const CEnemyStateRootMotionAttackJumperPro*>(state.get())) ||
                dynamic_cast<const CEnemyStateChargeAttack*>(state.get()))
                return true;
        return false;
    }
};
} // namespace

TEST_F(MeleeAttacks, EveryMeleeEnemyHitsAStandingHero) {
    int meleeEnemies = 0;
    for (EAiId kind : CEnemiesDemo::Kinds()) {
        if (!IsMeleeEnemy(kind))
            continue;
        meleeEnemies++;
        Put({0, 0, 5});
        standIn->meleeHits = 0;
        Spawn(kind, {0, 0, 9});
        // The enemy starts 4 units away and has up to 15 seconds of game time. The counter is read
        // every half second, so the loop ends soon after the first hit.
        for (float time = 0; time < 15 && standIn->meleeHits == 0; time += 0.5f)
            world.Run(0.5f);
        EXPECT_GT(standIn->meleeHits, 0) << EnumName(kind);
        Clear();
    }
    // Without this, the test would pass with nothing tested if IsMeleeEnemy stopped recognising
    // the states.
    EXPECT_GT(meleeEnemies, 5);
}

// While the marker is shown, the charge follows a hero who steps aside. After that he is safe.
TEST_F(MeleeAttacks, ShieldBearerChargesWhereItsMarkerPointed) {
    CAgentEnemy* bearer = Spawn(EAiId::CutterWithShield, {0, 0, 24});
    const Transform* sign = bearer->GetTransform().Find("AimSign(Clone)");
    ASSERT_TRUE(sign);
    auto isIn = [bearer](EEnemyStateId state) {
        return bearer->CurrentState() && bearer->CurrentState()->StateId() == state;
    };
    // The tested phases are told apart by state only: Move while the marker may be shown, then the
    // attack, then Idle.
    auto wait = [&](EEnemyStateId state) { world.WaitFor([&] { return isIn(state); }); };
    // One round for each side, so a charge that always drifts the same way can't pass.
    for (float side : {4.0f, -4.0f}) {
        Put({0, 0, 18});
        wait(EEnemyStateId::Move);
        world.Run(0.3f);
        // Relative to the bearer, because it has moved in the meantime: the hero is now 3 units
        // ahead and 4 to the side, well off the old line.
        Put(bearer->Position() + Vec3{side, 0, -3});
        const Vec3 start = bearer->Position();
        Vec3 promised;
        // Keeps the direction from the last frame in which the marker was active. Earlier
        // directions are overwritten, since the marker may still turn until the charge begins.
        while (isIn(EEnemyStateId::Move)) {
            if (sign->GetObject().IsActive())
                promised = sign->Forward();
            world.Step();
        }
        wait(EEnemyStateId::Idle);
        const Vec3 offset = bearer->Position() - start;
        EXPECT_GT(Length(offset), 2);
        // A cosine of 0.95 allows about 18 degrees between the path and the marker. The check on
        // the length comes first because a very short path has no meaningful direction.
        EXPECT_GT(Dot(Normalized(offset), promised), 0.95f) << side;
    }
}

// At a high frame rate.
TEST_F(MeleeAttacks, SniperFacesItsTarget) {
    Put({0, 0, 10});
    CAgentEnemy* sniper = Spawn(EAiId::CutterSniperLaser, {6, 0, 20});
    int lasers = 0;
    sniper->AgentActionHandler.OnAgentAction.Add(Bind(sniper, [&](CAgentAction& action) {
        // Actions are reported when they stop as well, so inactive ones are skipped and each laser
        // counts once.
        if (action.ActionType() != EAgentActionType::FireLaserAi || !action.IsActive())
            return;
        lasers++;
        const Vec3 offset = standIn->Position() - sniper->Position();
        // The height is left out of the direction, so that only the turn around the vertical axis
        // is compared.
        EXPECT_LT(Angle(sniper->AnimController()->ForwardDir(), Vec3{offset.x, 0, offset.z}), 8) << "laser " << lasers;
    }));
    // 15 seconds in steps of 1/144 s, enough for more than one laser.
    for (int frame = 0; frame < 144 * 15; frame++)
        world.Step(1 / 144.0f);
    EXPECT_GT(lasers, 1);
}

// After the teleport, the visible model must face the attack's direction.
TEST_F(MeleeAttacks, DevilFacesItsSwordAttack) {
    Put({-6, 0, 10});
    CAgentEnemy* devil = Spawn(EAiId::BossDevil, {0, 0, 30});
    int swings = 0;
    devil->AgentActionHandler.OnAgentAction.Add(Bind(devil, [&](CAgentAction& action) {
        auto* swing = action.As<CAgentActionFireMeleeAiInAngle>();
        if (!swing || !swing->IsActive())
            return;
        // Compared with the direction of the hit itself, not with the hero's position, which this
        // listener changes after each swing.
        EXPECT_LT(Angle(devil->AnimController()->ForwardDir(), swing->HitDirection), 15) << "swing " << swings;
        // Sends the hero to the other side, so that the devil must turn again. Braces evaluate
        // from left to right, so swings is already increased when z is chosen: the first swing
        // puts him at (6, 0, 30), the second at (-6, 0, 10).
        Put({++swings % 2 ? 6.0f : -6.0f, 0, swings % 2 ? 30.0f : 10.0f});
    }));
    // Up to 90 seconds, because the devil may choose other attacks between its swings.
    for (int second = 0; second < 90 && swings < 3; second++)
        world.Run(1);
    EXPECT_EQ(swings, 3);
}

TEST_F(MeleeAttacks, DevilFacesAHeroWhoStandsStill) {
    Put({4, 0, 12});
    world.Set(*standIn->GetObject().Add<NavAgent>(), {{"movesObject", false}}); // keeps enemies apart from him
    CAgentEnemy* devil = Spawn(EAiId::BossDevil, {0, 0, 30});
    // Waits until the devil has come at least 10 units closer, from z = 30 to 20, or 30 seconds
    // have passed.
    for (int second = 0; second < 30 && devil->Position().z > 20; second++)
        world.Run(1);
    const Vec3 toHero = standIn->Position() - devil->Position();
    EXPECT_LT(Angle(devil->AnimController()->ForwardDir(), {toHero.x, 0, toHero.z}), 20);
}

// The hit must not land while the enemy is still far away.
TEST_F(MeleeAttacks, ChargesArriveBeforeTheyHit) {
    constexpr float reach = 3.5f; // longest melee range
    int chargers = 0;
    // Goes through the states and not only the kinds: an enemy with two charges is tested with
    // both, each time freshly spawned.
    for (EAiId kind : CEnemiesDemo::Kinds())
        for (auto& [slot, state] : CResources::GetEnemyConfig(kind)->states) {
            if (!dynamic_cast<const CEnemyStateChargeAttack*>(state.get()))
                continue;
            chargers++;
            Put({0, 0, 10});
            standIn->meleeHits = 0;
            CAgentEnemy* charger = Spawn(kind, {0, 0, 16});
            // Starts the charge directly, so the result doesn't depend on when the enemy would
            // choose it.
            charger->SetState(slot);
            // Short steps, and a check after each: the distance below is then measured in the
            // frame of the hit. The charge starts 6 units away, so it must cover at least 2.5 of
            // them to get within reach.
            for (int frame = 0; frame < 60 * 3 && standIn->meleeHits == 0; frame++)
                world.Step(1 / 60.0f);
            EXPECT_GT(standIn->meleeHits, 0) << EnumName(kind);
            EXPECT_LT(Distance(charger->Position(), standIn->Position()), reach) << EnumName(kind);
            Clear();
        }
    EXPECT_GT(chargers, 3);
}

// Its direction before the charge was random.
TEST_F(MeleeAttacks, EnemiesFaceTheirCharge) {
    for (EAiId kind : {EAiId::ZombieBat, EAiId::ZombieWorm, EAiId::ZombieRat}) {
        Put({0, 0, 6});
        CAgentEnemy* charger = Spawn(kind, {4, 0, 28});
        // Zero means that no charge has begun. The listener sets the time and place together, so
        // both belong to the same charge.
        float begun = 0;
        Vec3 start;
        charger->AgentActionHandler.OnAgentAction.Add(Bind(charger, [&](CAgentAction& action) {
            if (action.ActionType() != EAgentActionType::ChargeAi || !action.IsActive())
                return;
            begun = Time::SinceLevelLoad();
            start = charger->Position();
        }));
        world.WaitFor([&] { return begun > 0 && Time::SinceLevelLoad() > begun + 0.4f; });
        // The path of the first 0.4 s shows where the charge really goes. The model must point the
        // same way within 20 degrees.
        EXPECT_LT(Angle(charger->AnimController()->ForwardDir(), charger->Position() - start), 20) << EnumName(kind);
        Clear();
    }
}

TEST_F(MeleeAttacks, StoppedChargesDontHitFromADistance) {
    const Vec3 held{0, 0, 16};
    Put({0, 0, 10});
    standIn->meleeHits = 0;
    CAgentEnemy* heavy = Spawn(EAiId::CutterHeavy, held);
    heavy->SetState(EEnemyStateId::SpecialAttack);
    for (int frame = 0; frame < 60 * 2; frame++) {
        // Puts the enemy back before each step, as if something blocked its way. It keeps its
        // rotation and so still aims at the hero, 6 units away, but may not hit him from there.
        heavy->Teleport(held, heavy->GetTransform().Rotation());
        world.Step(1 / 60.0f);
    }
    EXPECT_EQ(standIn->meleeHits, 0);
}

// The range must match the visible arms, plus half a step.
TEST_F(MeleeAttacks, MeleeRangeMatchesTheModel) {
    constexpr float beside = 1.4f; // half a step and half the hero's width
    for (EAiId kind : CEnemiesDemo::Kinds()) {
        if (!IsMeleeEnemy(kind))
            continue;
        Put({0, 0, 10});
        CAgentEnemy* enemy = Spawn(kind, {0, 0, 14});
        float reach = 0;
        enemy->AgentActionHandler.OnAgentAction.Add(Bind(enemy, [&](CAgentAction& action) {
            if (auto* hit = action.As<CAgentActionFireMeleeAi>(); hit && hit->IsActive())
                reach = CUtils::HorizontalDistance(hit->HitPos, enemy->Position()) + hit->Radius;
        }));
        for (float time = 0; time < 8 && reach == 0; time += 0.1f)
            world.Run(0.1f);
        auto model = Recipes::Figure({EnumName(kind), {}, {}, {}});
        const std::vector<Mat4> bent = model->PoseMatrices("strike");
        // The foremost vertex in the strike pose, with each vertex moved by its first bone only.
        // If the hand gets to z = 1.2, the range must stay below 1.2 + 1.4 = 2.6.
        float hand = 0;
        for (size_t i = 0; i < model->mesh.positions.size(); i++)
            hand = std::max(hand, bent[model->mesh.weights[i].bones[0]].Point(model->mesh.positions[i]).z);
        EXPECT_LT(reach, hand + beside) << EnumName(kind);
        Clear();
    }
}

// It may have spawned on top of the hero, for example out of a corpse.
TEST_F(MeleeAttacks, ContactDamageStartsWhenTheEnemyIsActive) {
    Put({0, 0, 10});
    // Spawned through the manager to pass the last argument, 0.5. The hero must be unhurt after
    // 0.7 s and hurt after 0.8 s, although the two overlap from the start.
    auto* enemy = dynamic_cast<CAgentEnemy*>(Manager().SpawnAi(EAiId::ZombieWorm, {0, 0, 10}, Quat(), 0.5f));
    world.Run(0.7f);
    EXPECT_EQ(standIn->hurts, 0);
    EXPECT_TRUE(CObjectLayerMask::Enemies().Has(enemy->GetEnemyCollider()->CollisionLayer()))
        << "it can be hit before that";
    world.Run(0.1f);
    EXPECT_GT(standIn->hurts, 0);
}

TEST_F(MeleeAttacks, MortarMarkersStayUntilTheImpact) {
    int mortars = 0;
    for (EAiId kind : CEnemiesDemo::Kinds()) {
        auto falls = [](auto* weapon) { return dynamic_cast<const CConfigEnemyWeaponMortar*>(weapon) != nullptr; };
        // Looks at each weapon that the enemy carries, so one mortar among several weapons is
        // enough.
        if (std::ranges::none_of(CResources::GetEnemyConfig(kind)->Carried(), falls))
            continue;
        mortars++;
        Put({0, 0, 8});
        CAgentEnemy* thrower = Spawn(kind, {0, 0, 30});
        float thrown = 0, gone = 0;
        thrower->AgentActionHandler.OnAgentAction.Add(Bind(thrower, [&](CAgentAction& action) {
            if (action.ActionType() == EAgentActionType::FireAi && action.IsActive())
                thrown = Time::SinceLevelLoad();
        }));
        for (float time = 0; time < 12 && standIn->hurts == 0; time += 1 / 60.0f) {
            world.Step(1 / 60.0f);
            // Measured from the latest throw, so the thrower dies while its bomb is in the air.
            if (thrown > 0 && Time::SinceLevelLoad() > thrown + 1.1f && !thrower->IsDead())
                thrower->SetHealth(0, true, false); // the bomb must land even if its thrower is dead
            // The time without a marker, set back to zero whenever one is found. When the hero is
            // hurt and the loop ends, it must be below 0.1 s: the marker was there until just
            // before the impact.
            gone = Find::ByName("MortarMarker(Clone)") ? 0 : gone + 1 / 60.0f;
        }
        EXPECT_GT(standIn->hurts, 0) << EnumName(kind);
        EXPECT_LT(gone, 0.1f) << EnumName(kind);
        Clear();
    }
    EXPECT_GE(mortars, 4);
}

TEST_F(MeleeAttacks, FlyingShellsDontDamageAfterTheFight) {
    Put({0, 0, 8});
    Spawn(EAiId::CutterMortar, {0, 0, 30});
    // The marker proves that a shell is on its way. Without this wait, there might be nothing to
    // disable, and the test would prove nothing.
    world.WaitFor([] { return Find::ByName("MortarMarker(Clone)"); });
    world.Run(0.5f); // it is falling
    CurrentBattle::Projectiles()->DisableAll();
    world.Run(1);
    EXPECT_EQ(standIn->hurts, 0);
}

TEST_F(MeleeAttacks, NoMortarMarkersAppearAfterTheFight) {
    Put({0, 0, 8});
    CAgentEnemy* plant = Spawn(EAiId::ZombiePlantChimneyNormal, {0, 0, 30});
    float thrown = 0;
    plant->AgentActionHandler.OnAgentAction.Add(Bind(plant, [&](CAgentAction& action) {
        if (action.ActionType() == EAgentActionType::FireAi && action.IsActive())
            thrown = Time::SinceLevelLoad();
    }));
    world.WaitFor(
        // It is falling, and its marker isn't shown yet.
        [&] { return thrown > 0 && Time::SinceLevelLoad() > thrown + 1.2f; });
    // Dead, the plant can't throw again, so a marker seen from here on would belong to the shell
    // already in the air.
    plant->SetHealth(0, true, false);
    CurrentBattle::Projectiles()->DisableAll();
    // Looks every 0.1 s instead of once at the end, because a marker could appear and vanish
    // within the two seconds.
    for (float time = 0; time < 2; time += 0.1f) {
        world.Run(0.1f);
        EXPECT_FALSE(Find::ByName("MortarMarker(Clone)"));
    }
}

TEST_F(MeleeAttacks, RatThornsHitAStandingHero) {
    Put({0, 0, 20});
    CAgentEnemy* rat = Spawn(EAiId::BossRat, {0, 0, 34});
    for (int frame = 0; frame < 60 * 10; frame++) {
        world.Step(1 / 60.0f);
        // Whenever the rat has no state or begins its melee attack, it is sent back to the ranged
        // one. The hero's damage then can't come from that melee attack.
        if (!rat->CurrentState() || rat->CurrentState()->StateId() == EEnemyStateId::RootMotionAttack)
            rat->SetState(EEnemyStateId::RangedAttack); // only the projectile attack
    }
    EXPECT_GT(standIn->hurts, 0);
}

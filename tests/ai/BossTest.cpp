#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/actions/CAgentActionFireMeleeAi.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "agents/explosions/CExplosion.h"
#include "agents/projectiles/CProjectileLaser.h"
#include "agents/targets/CEnemyTargetSensor.h"
#include "ai/CAiStateBase.h"
#include "ai/CEnemyCollider.h"
#include "ai/Shots.h"
#include "ai/bosses/BossFloor.h"
#include "ai/bosses/CBossDamageCircle.h"
#include "ai/bosses/CBossHatterPimple.h"
#include "ai/bosses/CBossPattern.h"
#include "ai/bosses/CBossShowroomController.h"
#include "ai/bosses/CBossTentacleMelee.h"
#include "ai/bosses/CEnemyBossGravediggerPath.h"
#include "ai/bosses/PlantFirePatterns.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "engine/CUtils.h"
#include "hud/CUiBossHealthbar.h"
#include "platform/animation/Animator.h"
#include "platform/content/Content.h"
#include "platform/render/Figure.h"
#include "platform/render/Particles.h"
#include "platform/render/Render.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "tests/ai/EnemyFixture.h"
#include "tests/platform/TestContentReader.h"

// The handlers do nothing until a test binds them to a boss's OnAgentAction. What they record
// stays in the fields until the test empties them.
class Bosses : public EnemyFixture {
public:
    void OnPlay(CAgentAction& action) {
        if (auto* play = action.As<CAgentActionPlayAnim>(); play && play->IsActive())
            played.push_back(play->AnimName);
    }
    void OnAttack(CAgentAction& action) {
        bool isAttack = action.As<CAgentActionFireAi>() || action.As<CAgentActionFireMeleeAi>();
        // The flag is set before the kill, so that actions reported during the death can't start a
        // second one. Other actions don't touch the flag.
        if (isAttack && !std::exchange(hasAttacked, true))
            killsItself ? action.Owner()->SetHealth(0, true, false) : KillHero();
    }
    void OnFire(CAgentAction& action) {
        // A shot is ordered before it leaves, so its delay is added to the present level time.
        if (auto* fire = action.As<CAgentActionFireAi>(); fire && fire->IsActive())
            shots.push_back({Time::SinceLevelLoad() + fire->Delay, fire->SoundId != 0, fire->PlayMuzzle});
    }

protected:
    // A boss in the middle of an attack, with the hero in range.
    CAgentEnemy* SpawnInAttack(EAiId kind, float phase) {
        // The hero is placed first, so that the boss finds him when it wakes.
        Put({3, 0, 8});
        CAgentEnemy* boss = Spawn(kind, {0, 0, 28});
        world.Run(0.5f);
        // Bosses without this state simply continue with what they have chosen themselves.
        if (boss->HasState(EEnemyStateId::RangedAttack))
            boss->SetState(EEnemyStateId::RangedAttack);
        world.Run(phase);
        return boss;
    }
    // The action is added and finished at once, so the hero is dead without waiting for an
    // animation.
    void KillHero() { standIn->AgentActionHandler.AddAndFinish(CAgentActionDie::Get(standIn, 0)); }

    struct Shot {
        float leaves; // level time
        bool isHeard, isSeen;
    };
    std::vector<Shot> shots;
    std::vector<std::string> played;
    bool hasAttacked = false, killsItself = false;
};

TEST_F(Bosses, FreezeOnlyIfForced) {
    // The ordinary zombie is the counterpart: the same call freezes it fully, so the zero of the
    // boss is its own resistance.
    for (auto [kind, frost] : {std::pair{EAiId::BossRat, 0.0f}, std::pair{EAiId::ZombieNormal, 1.0f}}) {
        CAgentEnemy* enemy = Spawn(kind, {0, 0, 30});
        enemy->SetFreeze(2, false);
        EXPECT_EQ(enemy->FreezeValue, frost) << EnumName(kind);
        Clear();
    }
}

TEST_F(Bosses, ShareOneHealthBar) {
    auto& red = world.Spawn<Image>();
    auto& pale = world.Spawn<Image>();
    auto& bar = world.Spawn<CUiBossHealthbar>({{"healthBarFill", &red}, {"healthBarFillBg", &pale}});
    EXPECT_FALSE(bar.GetObject().IsActive());
    std::vector<std::shared_ptr<CRoomControllerBoss::CActiveEnemy>> shown;
    for (EAiId boss : {EAiId::BossRat, EAiId::BossSniper}) {
        shown.push_back(std::make_shared<CRoomControllerBoss::CActiveEnemy>(*Spawn(boss, {0, 0, 34})));
        bar.AddEnemy(shown.back());
    }
    EXPECT_FLOAT_EQ(red.Fill(), 1);
    CAgentEnemy* rat = shown[0]->enemy.Get();
    rat->SetHealth(rat->MaxHp() / 2, true, false);
    // Both bosses count by their maximum health. If these were equal, half of one and all of the
    // other would give 0.75.
    float left = (rat->MaxHp() / 2 + shown[1]->MaxHp) / (rat->MaxHp() + shown[1]->MaxHp);
    EXPECT_FLOAT_EQ(red.Fill(), left);
    world.Step(); // the pale bar follows slowly, frame by frame
    EXPECT_FLOAT_EQ(pale.Fill(), 0.995f);
    rat->SetHealth(0, true, false);
    EXPECT_FALSE(shown[0]->IsAlive());
    // The dead boss's share is gone, but the fight isn't over while the other one lives.
    EXPECT_TRUE(shown[1]->IsAlive());
    bar.Disable();
    EXPECT_FALSE(bar.GetObject().IsActive());
}

TEST_F(Bosses, HealthBarReappearsForANewBoss) {
    auto& bar = *Instantiate(Content::Load<CUiBossHealthbar>("ui/run/boss-bar"));
    // Adds a new boss and gives the bar one second to become fully visible.
    auto join = [&] {
        auto boss = std::make_shared<CRoomControllerBoss::CActiveEnemy>(*Spawn(EAiId::BossRat, {0, 0, 34}));
        bar.AddEnemy(boss);
        world.Run(1);
        EXPECT_EQ(bar.Get<CanvasGroup>()->Alpha(), 1);
        return boss->enemy;
    };
    // The bar must vanish by itself when its only boss dies.
    join()->SetHealth(0, true, true);
    world.Run(1);
    EXPECT_EQ(bar.Get<CanvasGroup>()->Alpha(), 0);
    join()->SetHealth(0, true, true);
    // This time the end of the fight is announced as well: the bar is still active after 0.2 s,
    // while it fades, and its object is switched off after 1 s.
    bar.FadeOut();
    world.Run(0.2f);
    EXPECT_TRUE(bar.GetObject().IsActive());
    world.Run(0.8f);
    EXPECT_FALSE(bar.GetObject().IsActive());
    // Joins once more, now from the switched-off state.
    join();
}

// All damage of a boss ends with its death, and it continues to fight after a revival of the hero.
TEST_F(Bosses, DamageEndsWithTheBoss) {
    // Zones are asked for now and for up to a second ahead, so one that is still about to strike
    // counts too.
    auto isDamaged = [](Vec3 position) {
        for (IDamageZone* zone : Find::All<IDamageZone>())
            for (float seconds : {0.0f, 0.5f, 1.0f})
                if (zone->WillHurt(position, seconds))
                    return true;
        return false;
    };
    // Probes 5 columns by 19 rows of the floor. Lasers are looked for separately, and none may be
    // left at all.
    auto isHarmless = [&] {
        for (float x : {-8.0f, -4.0f, 0.0f, 4.0f, 8.0f})
            for (float z = 2; z < 40; z += 2)
                if (isDamaged({x, 0, z}))
                    return false;
        return Find::All<CProjectileLaser>().empty();
    };
    // Different moments are tried, because each attack leaves something else behind depending on
    // how far it has got.
    for (EAiId kind : CEnemiesDemo::Bosses())
        for (float phase : {1.0f, 2.2f, 3.4f, 5.0f, 7.5f}) {
            CAgentEnemy* boss = SpawnInAttack(kind, phase);
            boss->SetState(EEnemyStateId::None); // as if the hero had died
            world.Run(0.5f);
            // The boss must take up the fight again, and after the same time it is killed in the
            // middle of whatever it does then.
            boss->ActivateAi(0);
            world.Run(phase);
            boss->InstaKill();
            world.Run(0.3f);
            EXPECT_TRUE(isHarmless()) << EnumName(kind) << " after " << phase << " s";
            Clear();
        }
}

TEST_F(Bosses, DontAttackDuringAPause) {
    Put({3, 0, 8});
    Spawn(EAiId::BossRazorblade, {0, 0, 28});
    auto explosions = [] { return Find::All<CExplosion>().size(); };
    // Waits up to 30 s for the first explosion, so that the pause falls into a running attack.
    for (int i = 0; i < 300 && explosions() == 0; i++)
        world.Run(0.1f);
    const size_t before = explosions();
    ASSERT_GT(before, 0u);
    // With a scale of 0 no game time passes during the following run.
    Time::SetScale(0);
    world.Run(0.5f);
    EXPECT_LE(explosions(), before + 1) << "one attack may already have started";
}

TEST_F(Bosses, ShowABallWhileRolling) {
    for (auto [kind, rolls] : {std::pair{EAiId::BossRat, EEnemyStateId::RootMotionAttack},
                               std::pair{EAiId::BossClown, EEnemyStateId::BlindMove}}) {
        CAgentEnemy* boss = Spawn(kind, {0, 0, 30});
        // The ball is a child of the body, so each Figure is asked by itself whether it is shown.
        auto isSeen = [boss](const char* part) { return boss->GetTransform().Find(part)->Get<Figure>()->IsWorking(); };
        boss->SetState(rolls);
        world.Run(1);
        EXPECT_TRUE(isSeen("Body/Ball") && !isSeen("Body"));
        boss->SetState(EEnemyStateId::None);
        // Without a step of the world in between: leaving the state must itself restore the body.
        EXPECT_TRUE(isSeen("Body") && !isSeen("Body/Ball"));
        Clear();
    }
}

TEST_F(Bosses, KeepTheirSmokeWhenInvisible) {
    CAgentEnemy* devil = Spawn(EAiId::BossDevil, {0, 0, 30});
    devil->SetActiveRenderes(false);
    // The body is hidden by the same call that must leave the smoke alone.
    EXPECT_FALSE(devil->GetTransform().Find("Body")->Get<Figure>()->IsWorking());
    EXPECT_TRUE(devil->GetTransform().Find("Smoke")->InChildren<Particles>()->IsWorking());
}

TEST_F(Bosses, PutTheirMinigunsAwayWhenInterrupted) {
    CAgentEnemy* boss = Spawn(EAiId::BossRobosaurus, {0, 0, 31});
    boss->AgentActionHandler.OnAgentAction.Add(Bind<&Bosses::OnPlay>(this));
    auto has = [&](std::string_view anim) { return Contains(played, anim); };
    // Waits up to 20 s until the boss chooses this attack by itself.
    for (int i = 0; i < 80 && !has("MinigunStart"); i++)
        world.Run(0.25f);
    ASSERT_TRUE(has("MinigunStart"));
    // Proves that the interruption comes between the two animations. Otherwise the check at the
    // end would say nothing.
    EXPECT_FALSE(has("MinigunEnd"));
    boss->SetState(EEnemyStateId::None);
    EXPECT_TRUE(has("MinigunEnd"));
}

// The rows are fired one by one, and the same animation must accompany each.
TEST_F(Bosses, RobosaurusMovesAlikeForEachRowOfShots) {
    CAgentEnemy* robosaurus = Spawn(EAiId::BossRobosaurus, {0, 0, 31});
    auto* animator = robosaurus->InChildren<Animator>();
    const Transform* neck = robosaurus->InChildren<Figure>()->Joint("Neck");
    world.WaitFor([&] { return animator->Now().state == Hash("AttackPaternStart"); });
    // Removes projectiles of earlier attacks, because rows are recognized by the growing number of
    // those in flight.
    CurrentBattle::Projectiles()->DisableAll();
    std::vector<float> angles;
    // One angle of the neck is noted per increase: the counts 0, 5, 5, 9 would give two rows. The
    // last count is also replaced when it falls, so that a row after some have vanished is
    // noticed.
    for (size_t flying = 0; animator->Now().state == Hash("AttackPaternStart"); world.Step())
        if (const size_t now = CurrentBattle::Projectiles()->Projectiles().size(); now > std::exchange(flying, now))
            angles.push_back(neck->LocalEuler().x);
    ASSERT_EQ(angles.size(), 4u);
    // In degrees, compared with the first row.
    for (const float angle : angles)
        EXPECT_NEAR(angle, angles[0], 3);
}

// Otherwise they would slide through the room in the pose of the interrupted attack.
TEST_F(Bosses, PlayIdleWhileTheHeroIsDead) {
    for (EAiId kind : CEnemiesDemo::Bosses())
        for (float phase : {0.9f, 1.8f, 2.7f}) {
            CAgentEnemy* boss = SpawnInAttack(kind, phase);
            KillHero();
            // Time enough to leave the attack and blend into the idle pose.
            world.Run(1);
            EXPECT_EQ(boss->InChildren<Animator>()->Now().state, Hash("Idle"))
                << EnumName(kind) << " after " << phase << " s";
            Clear();
        }
}

// A shell that leaves later would come out of a rolling ball, or from where the boss no longer is. Shots of one
// movement may share a sound and a muzzle flash, separate shells may not.
TEST_F(Bosses, AimEachShellSeparately) {
    constexpr float sameMovement = 0.3f; // seconds
    int separate = 0;
    for (EAiId kind : CEnemiesDemo::Bosses()) {
        SCOPED_TRACE(EnumName(kind));
        Put({3, 0, 8});
        CAgentEnemy* boss = Spawn(kind, {0, 0, 28});
        if (boss->HasState(EEnemyStateId::SpecialAttack)) {
            boss->SetState(EEnemyStateId::SpecialAttack);
            boss->AgentActionHandler.OnAgentAction.Add(Bind<&Bosses::OnFire>(this));
            // At most 5 s, or until the boss changes to another state.
            for (int i = 0; i < 150 && boss->CurrentState()->StateId() == EEnemyStateId::SpecialAttack; i++)
                world.Step(1 / 30.0f);
        }
        float last = 0;
        for (const Shot& shot : std::exchange(shots, {})) {
            // By now the state has ended or its 5 s are over, and a shot whose time is still to
            // come would leave too late.
            EXPECT_LE(shot.leaves, Time::SinceLevelLoad());
            // Compares with the shot directly before, even if that one was skipped: shots at 5.0,
            // 5.2 and 5.4 s are one movement, although the last comes 0.4 s after the first.
            if (shot.leaves - std::exchange(last, shot.leaves) < sameMovement)
                continue;
            separate++;
            EXPECT_TRUE(shot.isHeard && shot.isSeen);
        }
        Clear();
    }
    // Without this the test would also pass if hardly any shots were recorded.
    EXPECT_GT(separate, 15);
}

// The hero may die at that moment and be revived. If the boss stayed away, the fight would never end.
TEST_F(Bosses, ReturnWhenInterruptedWhileAway) {
    for (EAiId kind : {EAiId::BossDevil, EAiId::BossDuna}) {
        SCOPED_TRACE(EnumName(kind));
        CAgentEnemy* boss = Spawn(kind, {0, 0, 28});
        // The boss can't be hurt while it is away, which tells when to interrupt it. Waits up to
        // 60 s.
        for (int i = 0; i < 600 && !boss->IsImmortal(); i++)
            world.Run(0.1f);
        ASSERT_TRUE(boss->IsImmortal());
        KillHero();
        world.Run(0.1f);
        // The hero's death alone must bring it back within a tenth of a second: vulnerable, solid
        // and visible.
        EXPECT_FALSE(boss->IsImmortal());
        EXPECT_TRUE(boss->GetEnemyCollider()->Enabled());
        EXPECT_TRUE(boss->GetTransform().Find("Body")->Get<Figure>()->IsWorking());
        Clear();
    }
}

// The attack kills the hero or, in every second case, the boss itself, while its state is still running.
TEST_F(Bosses, StopWhenTheirAttackEndsTheFight) {
    for (EAiId kind : CEnemiesDemo::Bosses())
        for (int i = 0; i < 6; i++) {
            killsItself = i % 2 == 0;
            CAgentEnemy* boss = SpawnInAttack(kind, 0);
            // Still set from the previous round, in which case OnAttack would ignore the attack.
            hasAttacked = false;
            boss->AgentActionHandler.OnAgentAction.Add(Bind<&Bosses::OnAttack>(this));
            for (int step = 0; step < 40 && !hasAttacked; step++)
                world.Run(0.25f);
            // The handler has done its work and must not react to what happens during the
            // clean-up.
            boss->AgentActionHandler.OnAgentAction.Remove(Bind<&Bosses::OnAttack>(this));
            // Also covers a boss that didn't attack within 10 s: nobody has died then, so it must
            // still be active.
            EXPECT_NE(boss->IsActive(), hasAttacked) << EnumName(kind);
            Clear();
        }
}

TEST_F(Bosses, StatesEndWithoutAHero) {
    for (EAiId kind : CEnemiesDemo::Bosses()) {
        CAgentEnemy* boss = Spawn(kind, {0, 0, 28});
        world.Run(0.5f);
        for (EEnemyStateId state : {EEnemyStateId::RangedAttack, EEnemyStateId::RootMotionAttack,
                                    EEnemyStateId::SpecialAttack, EEnemyStateId::Move}) {
            boss->SetState(state);
            world.Run(0.5f);
            // The hero disappears while the state is running, so the code that ends the state has
            // nobody to refer to.
            CurrentBattle::SetStandIn(nullptr);
            EXPECT_NO_THROW(boss->SetState(EEnemyStateId::None)) << EnumName(kind);
            // Put back for the next state, which has to begin with a hero.
            CurrentBattle::SetStandIn(standIn);
        }
        Clear();
    }
}

TEST(BossSpray, LeavesALaneOpen) {
    for (float lane : {-30.0f, 0.0f, 12.0f})
        for (int i = 0; i < 300; i++)
            if (auto angle = PlantFirePatterns::RollAngle(lane)) {
                // Only angles that were actually returned are checked, as a roll may give none.
                // Many are tried because they are random.
                EXPECT_GE(std::abs(*angle - lane), PlantFirePatterns::ESCAPE_ANGLE);
                EXPECT_LE(std::abs(*angle), PlantFirePatterns::SPRAY_ANGLE);
            }
}

TEST(BossIntroduction, CompletesImmediatelyWithoutABoss) {
    TestWorld world;
    bool isOver = false;
    // The world isn't stepped, so the callback must be called within PlayBossAnim itself.
    world.Spawn<CBossShowroomController>().PlayBossAnim({}, [&] { isOver = true; });
    EXPECT_TRUE(isOver);
    EXPECT_TRUE(CBossShowroomController::AreAllIdsSame(std::vector{EAiId::BossRat, EAiId::BossRat}));
    // A single boss doesn't count as several of the same kind.
    EXPECT_FALSE(CBossShowroomController::AreAllIdsSame(std::vector{EAiId::BossRat}));
}

// Once with the hero in a safe lane, once beside it.
TEST_F(Bosses, DamagingBandHasSafeLanes) {
    CAgentEnemy* boss = Spawn(EAiId::BossPlant, {0, 0, 31});
    world.Run(0.4f);
    boss->SetState(EEnemyStateId::None); // the test moves the band itself
    auto* band = Instantiate(Content::Load<CBossPattern>("bosses/band"), &boss->GetTransform());
    // The returned hits are those of one pass: 3 are expected in the second one and 1 in the
    // third, so Put starts the count anew.
    auto pass = [&](float x, float seconds) {
        Put({x, 0, 12});
        band->Init(4.2f, BossFloor::VisibleArea().leftBottom, BossFloor::VisibleArea().rightTop, {0, 0, 33});
        world.Run(seconds);
        return standIn->hurts;
    };
    EXPECT_FALSE(band->GetObject().IsActive());
    EXPECT_EQ(pass(0, 8.5f), 0);
    EXPECT_FALSE(band->GetObject().IsActive()); // has left the room
    // Hits at 0, 0.8 and 1.6 s after the first contact fit into the 2.3 s, a fourth at 2.4 s
    // doesn't.
    EXPECT_EQ(pass(3.5f, 8.5f), 3);             // takes 2.3 s to pass, and damages every 0.8 s
    // Stopped after 4 s, when the band has hit once and would hit again if the boss lived.
    EXPECT_EQ(pass(3.5f, 4), 1);
    boss->InstaKill();
    world.Run(2);
    EXPECT_EQ(standIn->hurts, 1); // no damage after the boss's death
    EXPECT_FALSE(band->GetObject().IsActive());
}

// The boss's body dissolves later.
TEST_F(Bosses, DamagingBandDissolvesWhenItsBossDies) {
    CAgentEnemy* kraken = Spawn(EAiId::BossKraken, {0, 0, 28});
    world.Run(0.1f);
    auto* band = kraken->InChildren<CBossPattern>(true);
    band->Init(1, BossFloor::VisibleArea().leftBottom, BossFloor::VisibleArea().rightTop, {0, 0, 20});
    kraken->InstaKill();
    auto* floor = band->InChildren<Renderer>();
    constexpr int start = Hash("_DissolveStartTime");
    // The material's value is the fallback if the renderer has none of its own, and then the
    // comparison with the present time fails.
    const float ofMaterial = floor->OwnMaterial()->Values().GetFloat(start);
    // Exactly equal, because the world hasn't been stepped since the kill.
    EXPECT_EQ(floor->Values().GetFloat(start, ofMaterial), Time::SinceLevelLoad());
}

// The gap is towards the hero. Elsewhere he is hit once, by the edge of the ring.
TEST_F(Bosses, DamagingRingHasASafeGap) {
    constexpr Vec3 middle{0, 0, 20}, towards{0, 0, -1};
    struct Case {
        Vec3 position;
        int hurts;
    };
    // The first two stand on the side of the gap, the second about 23 degrees off its middle. The
    // others stand beside and behind the centre, 8 units away like the first.
    for (Case one : {Case{{0, 0, 12}, 0}, Case{{3, 0, 13}, 0}, Case{{8, 0, 20}, 1}, Case{{0, 0, 28}, 1}}) {
        Put(one.position);
        auto* ring = Instantiate(Content::Load<CBossDamageCircle>("Chapter4Core:BossElectroRing"));
        auto [leftBottom, rightTop] = BossFloor::VisibleArea();
        ring->Init(middle, leftBottom, rightTop, 8, 3, towards, Time::SinceLevelLoad() + 3, 4.2f);
        // Becomes empty when the ring is destroyed, whereas the plain pointer would dangle.
        Ref<CBossDamageCircle> seen = ring;
        world.Run(1.5f);
        EXPECT_EQ(standIn->hurts, 0); // the ring hasn't reached him yet
        world.Run(2);
        EXPECT_EQ(standIn->hurts, one.hurts) << one.position.x << ", " << one.position.z;
        EXPECT_FALSE(seen); // faded out
    }
}

// Six attacks, three colours of the hat, and summoned enemies that die with the boss.
TEST_F(Bosses, HatterChangesItsAttacksInThreePhases) {
    Put({3, 0, 8});
    CAgentEnemy* hatter = Spawn(EAiId::BossHatter, {0, 0, 31});
    hatter->AgentActionHandler.OnAgentAction.Add(Bind<&Bosses::OnPlay>(this));
    // One expected animation, in the order of the fight. The hat isn't checked if `hat` is empty,
    // which is so during the two colour switches.
    struct Step {
        const char* begins;
        float health; // after this step
        std::string_view hat;
    };
    float largest = 0; // scale of the largest pimple so far
    constexpr std::string_view black = "_FIRST_TEX", purple = "_SECOND_TEX", red = "_THIRD_TEX";
    for (Step step :
         {Step{"ChessPatternStart", 1, black}, Step{"RubiksCubeStart", 0.6f, black}, Step{"PurpleSwitch", 0.6f, {}},
          Step{"TornadoAttack", 0.6f, purple}, Step{"TongueStart", 0.3f, purple}, Step{"RedSwitch", 0.3f, {}},
          Step{"EyeAttack", 0.3f, red}, Step{"DiceStart", 0.3f, red}}) {
        auto begins = [&] { return Contains(played, step.begins); };
        // The boss chooses the time itself, within 20 s per step. Pimples are measured on the way,
        // as they exist only for a while.
        for (int i = 0; i < 80 && !begins(); i++) {
            world.Run(0.25f);
            for (const auto* pimple : hatter->AllInChildren<CBossHatterPimple>())
                if (const auto* skin = pimple->InChildren<Renderer>(); skin->IsEnabled())
                    largest = std::max(largest, skin->GetTransform().LocalScale().x);
        }
        ASSERT_TRUE(begins()) << step.begins;
        // Emptied, so that the next step is satisfied only by an animation that starts from now
        // on.
        played.clear();
        // This drives the phases: 60 % after the second attack leads to the purple switch, 30 %
        // after the fourth to the red one.
        hatter->SetHealth(hatter->MaxHp() * step.health, true, false);
        // The keyword of the present colour must be on and the other two off.
        for (std::string_view look : {black, purple, red})
            EXPECT_TRUE(step.hat.empty() || Render::HasKeyword(look) == (look == step.hat)) << step.begins << look;
    }
    EXPECT_GT(largest, 0.8f) << "pimples must grow before they burst";
    world.Run(7);
    // Collected before the boss dies, because the manager's list may change with the deaths.
    std::vector<Ref<CAgentEnemy>> helpers;
    for (auto& one : Manager().enemies)
        if (one.Get() != hatter)
            helpers.emplace_back(one.Get());
    EXPECT_EQ(helpers.size(), 3u);
    hatter->InstaKill();
    for (auto& helper : helpers)
        EXPECT_TRUE(helper->IsDead());
}

TEST_F(Bosses, WeaponsMustFitTheirProjectiles) {
    TestContentReader reader;
    struct Case {
        const char *shot, *type;
        bool fits;
    };
    for (Case one : {Case{"Fireball", "KineticOnPath", true}, Case{"ProjectileYellow", "KineticOnPath", false},
                     Case{"GrenadeLauncher", "Balistic", true}, Case{"ProjectileYellow", "Balistic", false},
                     Case{"GrenadeLauncher", "Kinetic", false}, Case{"ProjectileYellow", "Kinetic", true}}) {
        // The doubled braces are escapes of the format, so the weapon is read from text such as
        // {"projectile": "Fireball", "projectileType": "KineticOnPath"}.
        auto* weapon = reader.Read<CConfigEnemyWeapon>(
            one.shot, Format(R"({{"projectile": "{0}", "projectileType": "{1}"}})", one.shot, one.type));
        // An empty text means that there is no error.
        EXPECT_EQ(Shots::ConfigError(*weapon).empty(), one.fits) << one.shot << " " << one.type;
    }
}

// An arm of the kraken is hidden until the boss is damaged. Then it hits in the marked area.
TEST_F(Bosses, KrakenArmHitsTheMarkedArea) {
    CAgentEnemy* kraken = Spawn(EAiId::BossKraken, {0, 0, 28});
    world.Run(0.4f);
    kraken->SetState(EEnemyStateId::None); // so that only the arms attack
    constexpr Vec3 near{-4, 0, 21.5f}, beside{-7.5f, 0, 21.5f};
    Put(near);
    world.Run(4.5f);
    EXPECT_EQ(standIn->hurts, 0);
    kraken->SetHealth(kraken->MaxHp() * 0.74f, true, false);
    world.Run(3.7f);
    EXPECT_EQ(standIn->hurts, 0); // the arm is up and marks the area
    // Several arms have a zone, but only that of an attacking arm is active.
    const Transform* zone = nullptr;
    for (const auto* arm : kraken->AllInChildren<CBossTentacleMelee>())
        if (const Transform* one = arm->GetTransform().Find("Zone"); one->GetObject().IsActive())
            zone = one;
    ASSERT_TRUE(zone);
    EXPECT_LT(Angle(zone->Forward(), CUtils::HorizontalVec3(near - zone->Position())), 5)
        << "the marker must point at the hero";
    // The strike comes between 3.7 and 4.3 s after the damage.
    world.Run(0.6f);
    EXPECT_EQ(standIn->hurts, 1);
    world.Run(1.5f); // the next attack has started
    // The hero leaves once the arm has taken aim, so the blow must hit the place where he was and
    // miss him.
    Put(beside);
    world.Run(1.6f);
    EXPECT_EQ(standIn->hurts, 0);
    Put(near);
    world.Run(1);
    // Killed while the hero stands in reach again, so that a blow after the death would show
    // below.
    kraken->InstaKill();
    world.Run(1.4f);
    for (const auto* arm : kraken->AllInChildren<CBossTentacleMelee>())
        EXPECT_LT(arm->InChildren<Figure>()->Joint("A")->Position().y, -3) << "a dead arm must sink into the floor";
    world.Run(2.6f);
    EXPECT_EQ(standIn->hurts, 0);
}

// Digs in, bites four times where the hero stood, but not in a wall, and emerges at its initial position: earlier when
// the worms are dead.
TEST_F(Bosses, DunaBitesUntilItsWormsAreDead) {
    constexpr Vec3 home{0, 0, 30};
    // Once the worms live and once they are killed after the first bite.
    for (bool wormsFall : {false, true}) {
        CAgentEnemy* duna = Spawn(EAiId::BossDuna, home);
        world.Run(0.5f);
        duna->SetState(EEnemyStateId::RootMotionAttack);
        world.Run(3.4f);
        EXPECT_FALSE(duna->IsImmortal());
        world.Run(0.4f);
        EXPECT_TRUE(duna->IsImmortal());
        // The boss and its four worms.
        ASSERT_EQ(Manager().enemies.size(), 5u);
        int bites = 0;
        Vec3 last = home;
        for (int i = 0; i < 400 && duna->IsImmortal(); i++) {
            // The hero jumps from one side to the other, at x = 11 and -11. These places lie
            // beyond the limit of 10, so a bite exactly at his position would break the check
            // below.
            Put({i % 2 ? 11.0f : -11.0f, 0, 8.0f + static_cast<float>(i % 7)});
            world.Run(0.1f);
            EXPECT_LE(std::abs(duna->Position().x), 10);
            // More than half a unit within 0.1 s is a jump to a new place. The one back to its
            // initial position isn't a bite.
            if (Distance(duna->Position(), last) > 0.5f && Distance(duna->Position(), home) > 1)
                bites++;
            last = duna->Position();
            // The list is copied, as kills may change it, and empty entries are skipped.
            if (wormsFall && bites == 1)
                for (auto& worm : std::vector(Manager().enemies))
                    if (worm && worm.Get() != duna)
                        worm->InstaKill();
        }
        EXPECT_EQ(bites, wormsFall ? 1 : 4);
        EXPECT_FALSE(duna->IsImmortal());
        EXPECT_LT(Distance(duna->Position(), home), 0.5f);
        world.Run(3);
        // Having emerged, it must be possible to aim at it again from the other end of the room.
        EXPECT_TRUE(CEnemyTargetSensor::IsTarget({0, 0, 8}, *duna));
        Clear();
    }
}

TEST_F(Bosses, GravediggerTrailDamagesUntilItFades) {
    CAgentEnemy* digger = Spawn(EAiId::BossGravedigger, {0, 0, 30});
    world.Run(0.5f);
    digger->SetState(EEnemyStateId::None);
    digger->SetActivePhysicsColliders(false); // moved by the test
    auto* trail = digger->Get<CEnemyBossGravediggerPath>();
    trail->Init(10);
    // Moves the trail by half a unit per frame from -8 to 7.5, so that it is laid as in a real
    // dash.
    auto walk = [&](float from, float to) {
        for (float x = from; x < to; x += 0.5f) {
            trail->GetTransform().SetPosition({x, 0, 30});
            world.Step();
        }
    };
    walk(-8, 8);
    // Asks the trail about the present moment only, with 0 seconds ahead.
    auto hurtsAt = [&](float x) {
        Put({x, 0, 30});
        standIn->hurts = 0;
        return trail->WillHurt({x, 0, 30}, 0);
    };
    EXPECT_TRUE(hurtsAt(-5));    // on the first dash
    EXPECT_FALSE(hurtsAt(1.5f)); // in the gap after it
    EXPECT_TRUE(hurtsAt(6));
    // Measured at x = -5, near the start of the walk, because the oldest part fades first. It
    // still damages after 14.3 s and no longer after 14.5 s.
    world.Run(14.3f);
    EXPECT_TRUE(hurtsAt(-5)); // as long as it is visible
    world.Run(0.2f);
    EXPECT_FALSE(hurtsAt(-5));
}

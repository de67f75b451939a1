/*
 * Runs single ranged attacks frame by frame and records each shot with its angle, delay, shoot
 * point and time. Take spawns an enemy and switches its own behaviour off, Start reads an attack
 * state from JSON and begins it, and Run steps the world and updates that state by hand. OnAction
 * connects them: it collects the shots and passes the enemy's actions on to the state. Further
 * tests use the enemy's own laser attack, or check that the build reports incomplete enemies and
 * guns.
 */
#include "agents/actions/CAgentActionFireAi.h"
#include "agents/projectiles/CProjectileLaser.h"
#include "ai/states/CEnemyStateRangedAttackDouble.h"
#include "ai/states/CEnemyStateRangedAttackFlamethrower.h"
#include "ai/states/CEnemyStateRangedAttackHunter.h"
#include "ai/states/CEnemyStateRangedAttackMolotowPro.h"
#include "ai/states/CEnemyStateRangedAttackMultipleTimesWithPrepare.h"
#include "ai/states/CEnemyStateRangedAttackPlantClockwork.h"
#include "ai/states/CEnemyStateRangedAttackPlantTurret.h"
#include "ai/states/CEnemyStateRangedAttackShotgun.h"
#include "ai/states/CEnemyStateRangedAttackSniper.h"
#include "ai/states/CEnemyStateRangedAttackWithDirections.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/content/builder/ContentBuilder.h"
#include "platform/render/Line.h"
#include "platform/scene/Find.h"
#include "platform/text/Format.h"
#include "tests/ai/EnemyFixture.h"
#include "tests/platform/TestContentReader.h"

// Records the shots of one attack. Angles are relative to the direction towards the hero.
class RangedAttacks : public EnemyFixture {
protected:
    // The delay is the one given to the fire action, and the time counts from Start to the moment
    // the action begins.
    struct Shot {
        float angle, delay;
        int shootPoint;
        float time;
    };
    RangedAttacks() {
        Put({0, 0, 10});
        Take(EAiId::ZombiePlant);
    }
    void Take(EAiId kind) {
        enemy = Spawn(kind, {0, 0, 20});
        world.Run(0.5f);
        enemy->SetState(EEnemyStateId::None); // the test updates the attack itself
        enemy->AgentActionHandler.OnAgentAction.Add(Bind<&RangedAttacks::OnAction>(this));
    }
    void OnAction(CAgentAction& action) {
        if (auto* fire = action.As<CAgentActionFireAi>(); fire && fire->IsActive())
            shots.push_back({SignedAngleY({0, 0, -1}, {fire->Direction.x, 0, fire->Direction.z}), fire->Delay,
                             fire->ShootPointId, Time::SinceLevelLoad() - startTime});
        // The enemy is in the state None and doesn't know the tested attack, so its actions are
        // passed on here. Tests set the state to null when they are done, so that later actions no
        // longer reach it.
        if (state)
            action.IsActive() ? state->OnActionStart(action) : state->OnActionStop(action);
    }
    // The fields are JSON for the state class T. Init must come before OnStateStart, because it
    // tells the state which enemy it controls.
    template <class T> void Start(std::string_view fields) {
        startTime = Time::SinceLevelLoad();
        state = reader.Read<T>(TypeOf<T>().Name(), fields);
        state->Init(enemy);
        state->OnStateStart();
    }
    void Run(int frames) {
        for (int i = 0; i < frames; i++) {
            world.Step();
            // After the step, so the state sees the time of the frame that has just passed.
            state->OnStateUpdate(Time::GameFrame());
        }
    }
    // Runs 25 frames of an attack and writes each shot as angle/delay/shoot point: "-10/0.18/1 "
    // is a shot 10 degrees to the negative side, 0.18 s later, from point 1.
    template <class T> std::string Of(std::string_view fields) {
        Start<T>(fields);
        Run(25);
        state = nullptr;
        std::string all;
        // Takes the shots and leaves the list empty, so the next call doesn't see them again.
        for (const Shot& shot : std::exchange(shots, {}))
            all += Format("{0:0.#}/{1:0.##}/{2} ", shot.angle, shot.delay, shot.shootPoint);
        return all;
    }

    TestContentReader reader;
    CAgentEnemy* enemy = nullptr;
    CAiStateBase* state = nullptr;
    std::vector<Shot> shots;
    float startTime = 0;
};

TEST_F(RangedAttacks, FlameKeepsItsDirection) {
    Take(EAiId::CutterFlamethrower);
    Start<CEnemyStateRangedAttackFlamethrower>("{}");
    Run(35); // finished aiming
    // Seen from the enemy, the hero is now about 39 degrees to the side. The flame must still go
    // within 4 degrees of the old direction.
    Put({8, 0, 10});
    Run(80);
    ASSERT_EQ(shots.size(), 1u);
    EXPECT_NEAR(shots[0].angle, 0, 4);
    EXPECT_NEAR(shots[0].time, 1.3f, 0.05f);
    state->OnStateEnd();
    state = nullptr;
}

TEST_F(RangedAttacks, AStopOfTheGameDoesNotSkipTheWarning) {
    Start<CEnemyStateRangedAttack>(R"({"weapon": 3, "animDuration": 2, "attackTime": 0.7})");
    world.Run(0.05f); // in a large group, a state isn't updated in each frame
    // One long frame brings the time to 0.3 s, still before the attack time. The state must not
    // fire early because of the jump.
    world.Step(0.25f);
    state->OnStateUpdate(Time::GameFrame());
    EXPECT_TRUE(shots.empty());
    Run(30);
    EXPECT_EQ(shots.size(), 1u);
    state = nullptr;
}

TEST_F(RangedAttacks, AreOnTimeAtALowFrameRate) {
    Start<CEnemyStateRangedAttack>(R"({"weapon": 3, "animDuration": 2, "attackTime": 0.7})");
    for (int i = 0; i < 8; i++) {
        world.Step(0.12f);
        // The updates come at 0.24, 0.48, 0.72 and 0.96 s. The shot is due at 0.7 s, and the state
        // must neither miss it nor fire twice.
        if (i % 2 == 1) // as in a large group
            state->OnStateUpdate(Time::GameFrame());
    }
    EXPECT_EQ(shots.size(), 1u);
    state = nullptr;
}

TEST_F(RangedAttacks, PreparedShotsNeedOneWindUp) {
    Start<CEnemyStateRangedAttackMultipleTimesWithPrepare>(
        R"({"attacksCount": 3, "data": {"preapeFireAnimDuration": 0.5, "fireAnimDuration": 0.5, "fireAnimTime": 0.2, "weapon": 3}})");
    Run(150);
    ASSERT_EQ(shots.size(), 3u); // a fourth attack starts, but doesn't fire
    // Only the first shot waits for the preparation: 0.5 + 0.2 = 0.7 s. The others follow after
    // one fire animation each, at 1.2 and 1.7 s.
    for (int i = 0; i < 3; i++)
        EXPECT_NEAR(shots[i].time, 0.7f + 0.5f * static_cast<float>(i), 0.12f);
    state = nullptr;
}

TEST_F(RangedAttacks, FollowTheirPatterns) {
    const std::string plain = R"("weapon": 3, "animDuration": 2)"; // a weapon that the plant has
    auto with = [&](const char* more) { return "{" + plain + more + "}"; };
    // Three projectiles leave the same point in the same direction, each 0.05 s after the one
    // before.
    EXPECT_EQ(Of<CEnemyStateRangedAttack>(with(R"(, "projectilesCount": 3)")), "0/0/0 0/0.05/0 0/0.1/0 ");
    EXPECT_EQ(Of<CEnemyStateRangedAttackDouble>(with("")), "0/0/0 0/0.1/1 ");
    EXPECT_EQ(Of<CEnemyStateRangedAttackMolotowPro>(with("")), "0/0/0 0/0.05/1 ");
    // Three directions from each of two points make 6 shots, and a second volley 0.18 s later
    // makes 12.
    EXPECT_EQ(Of<CEnemyStateRangedAttackShotgun>(with(R"(, "projectilesCount": 3)")),
              "10/0/0 0/0/0 -10/0/0 10/0/1 0/0/1 -10/0/1 10/0.18/0 0/0.18/0 -10/0.18/0 10/0.18/1 0/0.18/1 -10/0.18/1 ");
    EXPECT_EQ(Of<CEnemyStateRangedAttackWithDirections>(with(R"(, "attackDirections": [-30, 0, 30])")),
              "-30/0/1 0/0.05/1 30/0.1/1 ");
    // Each direction gets a second shot from point 1, turned by another 45 degrees and 0.5 s
    // later.
    EXPECT_EQ(Of<CEnemyStateRangedAttackPlantTurret>(with(R"(, "attackDirections": [0, 90])")),
              "0/0/0 45/0.5/1 90/0/0 135/0.5/1 ");
    // The early attack time lets the shot fall within the 25 frames of Of.
    EXPECT_EQ(Of<CEnemyStateRangedAttackSniper>(with(R"(, "rayAngles": [30], "attackTime": 0.1)")), "30/0/1 ");
    std::string fan = Of<CEnemyStateRangedAttackHunter>(with(R"(, "projectilesCount": 5)"));
    // The space before 15 keeps the search from finding the 15 in -15.
    EXPECT_TRUE(fan.starts_with("25/") && fan.find(" 15/") != fan.npos && fan.find(" -15/") != fan.npos) << fan;
}

TEST_F(RangedAttacks, RepeatBeforeTheNextState) {
    auto next = [&] {
        enemy->SetState(EEnemyStateId::None);
        // The animation is short enough to end within the 25 frames, so the attack itself chooses
        // the next state. The series goes on across the calls, although each one starts the attack
        // anew.
        Of<CEnemyStateRangedAttack>(R"({"weapon": 3, "animDuration": 0.41, "attacksInRow": 3})");
        return enemy->CurrentState()->StateId();
    };
    EXPECT_EQ(next(), EEnemyStateId::RangedAttack);
    EXPECT_EQ(next(), EEnemyStateId::RangedAttack);
    EXPECT_EQ(next(), EEnemyStateId::Idle);
    EXPECT_EQ(next(), EEnemyStateId::RangedAttack); // starts the next series
}

// The laser fires where the hero stood when the line stopped, and only for a moment.
TEST_F(RangedAttacks, LaserFiresWhereTheLineStopped) {
    CAgentEnemy* sniper = Spawn(EAiId::CutterSniperLaser, {0, 0, 20});
    sniper->SetState(EEnemyStateId::RangedAttack);
    world.Run(1); // the line has followed him for 0.8 s
    standIn->velocity = {8, 0, 0};
    int burning = 0;
    for (int frame = 0; frame < 60; frame++) {
        world.Step(0.02f);
        auto* beam = Find::First<CProjectileLaser>();
        if (!beam)
            continue;
        // Counts the frames with a beam, 0.02 s each: 15 of them make the expected 0.3 s.
        burning++;
        const Line& line = *beam->InChildren<Line>();
        EXPECT_LT(Distance(line.Point(0), line.Point(1)), 30) << "the laser must end at the wall";
    }
    EXPECT_NEAR(static_cast<float>(burning) * 0.02f, 0.3f, 0.05f);
    EXPECT_EQ(standIn->hurts, 0);
}

// Each of them would only show in a fight.
TEST_F(RangedAttacks, TheBuildReportsWhatAnEnemyLacks) {
    Take(EAiId::CutterPistol);
    const struct {
        const char* attack;
        const char* error;
    } cases[] = {
        {R"("class": "CEnemyStateRangedAttack", "weapon": "CutterPistolGun")", ""},
        {R"("class": "CEnemyStateRangedAttack")", "CutterPistol attacks with None"},
        {R"("class": "CEnemyStateRangedAttack", "weapon": "CutterPistolGun", "animName": "Atack")", "plays 'Atack'"},
        {R"("class": "CEnemyStateRangedAttack", "weapon": "CutterPistolGun", "attackTime": 1)", "never attacks"},
        {R"("class": "CEnemyStateRangedAttackWithDirections", "weapon": "CutterPistolGun")",
         "needs 2 shoot points, but the template has 1"},
    };
    auto& states = CResources::GetEnemyConfig(EAiId::CutterPistol)->states;
    for (const auto& one : cases) {
        // Left open inside the attack. Each case adds its fields, and "}}}" closes the attack, the
        // states and the row.
        const std::string row = R"({"id": "CutterPistol", "enemyMarker": "Normal", "health": 1, "states": {
            "Idle": {"class": "CEnemyStateIdle"}, "RangedAttack": {)";
        auto* changed = reader.Read<CConfigAi>("", row + one.attack + "}}}");
        ContentBuilder report({});
        // The enemy checks itself against the shared config, so the changed states are put there
        // for the call. The second swap must follow at once, or later users of that config would
        // get them.
        std::swap(states, changed->states);
        enemy->OnBuild(report);
        std::swap(states, changed->states);
        changed->OnBuild(report);
        std::string errors;
        for (const std::string& error : report.Errors())
            errors += error + "\n";
        // Errors must appear exactly if the case names one. The search below can't show this,
        // because an empty text is found in any string.
        EXPECT_EQ(errors.empty(), !*one.error) << errors;
        EXPECT_NE(errors.find(one.error), errors.npos) << one.error << " in\n" << errors;
    }
}

TEST(EnemyGuns, NeedAProjectileAndItsSpeed) {
    TestContentReader reader;
    // Each gun has one of the two fields and lacks the other, so exactly one error is expected.
    for (const char* gun : {R"({"projectileSpeed": 8})", R"({"projectile": "ProjectileRed"})"}) {
        ContentBuilder report({});
        reader.Read<CConfigEnemyWeapon>("", gun)->OnBuild(report);
        EXPECT_EQ(report.Errors().size(), 1u) << gun;
    }
}

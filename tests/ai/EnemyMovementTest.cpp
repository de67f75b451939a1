#include "agents/player/CNavmeshShade.h"
#include "ai/CAiStateBase.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EAiId.h"
#include "platform/navigation/NavMesh.h"
#include "platform/physics/BoxCollider.h"
#include "tests/ai/EnemyFixture.h"
#include <map>

class EnemyMovement : public EnemyFixture {};

// In a crowd, with obstacles: no enemy idles for long, and none leaves the room.
TEST_F(EnemyMovement, NoEnemyIdlesForLong) {
    Put({0, 0, 10});
    std::map<CAgentAi*, float> idleSince;
    // Two rows, at z 28 and 30. The remainder spreads the kinds over x from -9 to 9: kind 3 gives
    // 21 % 19 = 2 and stands at -7.
    for (EAiId kind : CEnemiesDemo::Kinds())
        for (int i = 0; i < 2; i++)
            Spawn(kind, {static_cast<float>(static_cast<int>(kind) * 7 % 19) - 9, 0, 28 + 2 * static_cast<float>(i)});
    float longest = 0;
    for (int frame = 0; frame < 20 * 30; frame++) {
        standIn->velocity = RotateY({0, 0, 3}, static_cast<float>(frame));
        world.Step(1 / 30.0f);
        float now = Time::SinceLevelLoad();
        for (auto& ai : Manager().agents) {
            bool isIdle = ai->IsActive() && ai->CurrentState()->StateId() == EEnemyStateId::Idle;
            // The clock restarts for an enemy that is new or not idle, so the difference below
            // grows only during unbroken idling.
            if (!isIdle || !idleSince.contains(ai.Get()))
                idleSince[ai.Get()] = now;
            if (now - idleSince[ai.Get()] > longest) {
                longest = now - idleSince[ai.Get()];
            }
            EXPECT_LT(std::abs(ai->Position().x), 12) << EnumName(ai->AiId());
        }
    }
    EXPECT_LT(longest, 3);
}

// A state lasts as long as authored, however often its owner is updated.
TEST_F(EnemyMovement, FreezingProlongsStatesButCrowdsDoNot) {
    Put({0, 0, 5});
    auto secondsOfIdling = [&](int others, bool isFrozen) {
        CAgentEnemy* enemy = Spawn(EAiId::ZombieNormal, {0, 0, 38});
        for (int i = 0; i < others; i++)
            Spawn(EAiId::ZombiePlant, {static_cast<float>(i) - 4, 0, 36});
        enemy->SetState(EEnemyStateId::Idle); // half a second
        if (isFrozen)
            enemy->SetFreeze(10, false);
        float begin = Time::SinceLevelLoad();
        // The limit of five seconds turns a state that never ends into a failed check instead of
        // an endless loop.
        while (enemy->CurrentState()->StateId() == EEnemyStateId::Idle && Time::SinceLevelLoad() < begin + 5)
            world.Step();
        float seconds = Time::SinceLevelLoad() - begin;
        Clear();
        return seconds;
    };
    EXPECT_NEAR(secondsOfIdling(0, false), 0.5f, 0.03f);
    EXPECT_NEAR(secondsOfIdling(9, false), 0.5f, 0.08f); // updated in every second frame
    // Half a second stretched to 2.5 means that a frozen enemy's time runs at a fifth of its
    // speed. The freeze of 10 seconds outlasts the measurement.
    EXPECT_NEAR(secondsOfIdling(0, true), 2.5f, 0.1f);
}

TEST_F(EnemyMovement, StateTimersStopDuringAPause) {
    Put({0, 0, 5});
    CAgentEnemy* enemy = Spawn(EAiId::ZombieNormal, {0, 0, 38});
    enemy->SetState(EEnemyStateId::Idle); // half a second
    world.Run(0.2f);
    Time::SetScale(0);
    world.Run(3);
    Time::SetScale(1);
    world.Run(0.1f);
    // Only 0.3 of the 0.5 seconds have passed in game time. If the pause counted, the state would
    // have ended long ago.
    EXPECT_EQ(enemy->CurrentState()->StateId(), EEnemyStateId::Idle);
}

// He stands in gaps into which they can't walk.
TEST_F(EnemyMovement, WalkersReachAHeroInAGap) {
    auto& ground = *Find::First<NavMesh>();
    auto block = [&](Vec3 position, Vec3 size, int layer) {
        auto& box = world.Spawn<BoxCollider>({{"size", size}}, &ground.GetTransform());
        box.GetObject().SetLayer(layer);
        box.GetTransform().SetPosition(position);
    };
    block({-7, 1.5f, 13}, {3.4f, 3, 3.4f}, CObjectLayer::StaticGeometry());
    // Its edge at x -4 and the pillar's at x -5.3 leave a gap of about 1.3, where the first case
    // puts the hero.
    block({0, 0.3f, 21}, {8, 0.6f, 12}, CObjectLayer::Water());
    for (float side : {-1.0f, 1.0f}) { // a passage that gets narrower
        // The inner faces lie 0.9 from the middle here and 0.6 in the next pair, so the passage
        // shrinks from 1.8 to 1.2.
        block({5.1f + side * 2.4f, 1.5f, 4}, {3, 3, 4}, CObjectLayer::StaticGeometry());
        block({5.1f + side * 2.1f, 1.5f, 8}, {3, 3, 4}, CObjectLayer::StaticGeometry());
    }
    // A walker of radius 0.7 needs a width of 1.4: it fits the first part of the passage but not
    // the second. All obstacles must be in place before the bake.
    world.Set(ground, {{"radius", 0.7f}});
    ASSERT_TRUE(ground.Bake());
    world.Spawn<CNavmeshShade>({}, &standIn->GetTransform()).Init(*standIn);
    struct SCase {
        const char* gap;
        Vec3 hero, enemy;
    };
    for (const auto& [gap, hero, enemy] : {
             // From each side of the pillar, the ground behind him is closer on the other one.
             SCase{"beside a pillar", {-4.75f, 0, 14.85f}, {-8, 0, 16.8f}},
             SCase{"at the end of a passage", {5.1f, 0, 6.34f}, {5.1f, 0, 1}},
         }) {
        Put(hero);
        Spawn(EAiId::ZombieNormal, enemy);
        world.Run(8);
        // Put has set the count to zero, so a hit proves that this enemy got close enough to
        // attack.
        EXPECT_GT(standIn->hurts, 0) << gap;
        Clear();
    }
}

TEST_F(EnemyMovement, JumperMovesInAZigzag) {
    Put({0, 0, -25});
    CAgentEnemy* jumper = Spawn(EAiId::ZombieJumper, {0, 0, 20});
    jumper->ActivateAi(0);
    Vec3 position = jumper->Position(), last;
    int straight = 0, turned = 0;
    for (int frame = 0; frame < 40 * 60; frame++) {
        world.Step();
        const Vec3 offset = jumper->Position() - position;
        // Compares directions only between points at least 1 unit apart, as smaller steps would
        // make the angle noisy.
        if (jumper->CurrentState()->StateId() != EEnemyStateId::Idle || Length(offset) < 1)
            continue;
        (Angle(offset, std::exchange(last, offset)) < 5 ? straight : turned)++;
        position = jumper->Position();
    }
    // Four straight steps would need at least 13 turns. A jumper that doesn't move fails too,
    // because 0 isn't greater than 0.
    EXPECT_GT(turned, 3 * straight);
}

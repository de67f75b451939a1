/*
 * Checks ground queries, path search, agent movement and avoidance on a mesh baked for one small
 * room. The fixture puts the mesh and its walls into a test world and bakes them, so a test that
 * adds an obstacle has to bake again. Agents and seekers answer their requests while the world is
 * stepped, which is why the tests call Step or Run before they read a result. Many expected
 * numbers come from a clearance of 0.5 around an agent's centre: usable ground ends that far from
 * walls and edges.
 */
#include "platform/navigation/Navigation.h"
#include "platform/navigation/Avoidance.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/PathSeeker.h"
#include "platform/physics/BoxCollider.h"
#include "platform/scene/Transform.h"
#include "tests/ExpectNear.h"
#include "tests/TestWorld.h"
#include <gtest/gtest.h>

// A room of 20 × 20, divided by a wall with a door of width 2.
class NavigationTest : public testing::Test {
protected:
    NavigationTest() {
        mesh = &world.Spawn<NavMesh>({{"floor", Rect{-10, -10, 20, 20}}});
        // The walls cover x from -10 to -1 and from 1 to 10, and z from -0.5 to 0.5. They must
        // exist before Bake to leave a gap in the ground.
        Wall({-5.5f, 1, 0}, {9, 2, 1});
        Wall({5.5f, 1, 0}, {9, 2, 1});
        EXPECT_TRUE(mesh->Bake());
    }
    // The wall is spawned below the mesh's transform, so moving or turning the room takes it
    // along.
    void Wall(Vec3 position, Vec3 size) {
        auto& wall = world.Spawn<BoxCollider>({{"size", size}}, &mesh->GetTransform());
        wall.GetObject().SetLayer(1);
        wall.GetTransform().SetPosition(position);
    }
    NavAgent& Agent(Vec3 position, TestWorld::Fields fields = {}) {
        auto& agent = world.Spawn<NavAgent>(fields);
        agent.Warp(position);
        return agent;
    }

    TestWorld world;
    NavMesh* mesh;
};

TEST_F(NavigationTest, TheMeshCoversTheGroundAndFollowsItsRoom) {
    ExpectNear(*Navigation::Nearest({3, 0.4f, 5}, 1), {3, 0, 5}, 0.01f);
    // The closest ground is at z = 1 or -1, half the wall's thickness plus the clearance, so a
    // radius of 0.9 just misses it.
    EXPECT_FALSE(Navigation::Nearest({5, 0, 0}, 0.9f)); // neither inside the wall nor on top of it
    EXPECT_FALSE(Navigation::Nearest({5, 2, 0}, 0.9f));
    EXPECT_FALSE(Navigation::Nearest({3, 0, 5}, 1, 0));
    EXPECT_NEAR(Navigation::Nearest({5, 0, 0.2f}, 5)->z, 1, 0.2f);
    for (float side : {-1.0f, 1.0f}) // from far outside, above and below
        ExpectNear(*Navigation::Nearest({300 * side, 9 * side, 5}, 1000), {9.5f * side, 0, 5}, 0.2f);

    std::vector<Vec3> corners;
    ASSERT_TRUE(Navigation::FindPath({-8, 0, -5}, {-8, 0, 5}, Navigation::All, corners));
    // The straight line is 10 long but crosses the wall. The way to the wall's end at (-1, -0.5)
    // is about 8.3, so twice that plus 1 gives 17.6, and the clearance adds a little.
    float length = 0;
    for (size_t i = 1; i < corners.size(); ++i)
        length += Distance(corners[i - 1], corners[i]);
    EXPECT_GT(length, 17);
    EXPECT_LT(length, 19);

    // The mesh follows its room.
    mesh->GetTransform().SetPosition({100, 3, 0});
    // There is no new Bake here: the ground found before must move with the transform. The turn
    // lays the wall along z, so (100, 3, 5) is now inside it.
    mesh->GetTransform().SetEuler({0, 90, 0});
    ExpectNear(*Navigation::Nearest({103, 3, 5}, 1), {103, 3, 5}, 0.01f);
    EXPECT_FALSE(Navigation::Nearest({100, 3, 5}, 0.9f)); // the wall has rotated with the room
    mesh->GetObject().SetActive(false);
    EXPECT_FALSE(Navigation::Nearest({103, 3, 5}, 1));
}

TEST_F(NavigationTest, WideObstaclesHaveNoGroundInside) {
    Wall({-5, 2, 5}, {3, 4, 3});
    ASSERT_TRUE(mesh->Bake());
    // The box reaches 1.5 from its centre, so any ground within 1.4 would lie inside the obstacle.
    EXPECT_FALSE(Navigation::Nearest({-5, 0, 5}, 1.4f));
}

TEST_F(NavigationTest, AgentsStopContinueAndArrive) {
    NavAgent& agent = Agent({-8, 0, -5});
    agent.GoTo({-8, 0, 5});
    EXPECT_TRUE(agent.IsPending());
    world.Step();
    EXPECT_TRUE(agent.HasPath());
    EXPECT_NEAR(agent.Remaining(), 18, 1);
    world.Run(2);
    agent.SetStopped(true);
    // The agent gets half a second to come to rest, because the comparison below is exact.
    world.Run(0.5f);
    Vec3 stopped = agent.Position();
    world.Run(1);
    EXPECT_EQ(agent.Position(), stopped);
    agent.SetStopped(false);
    world.Run(4.5f);
    ExpectNear(agent.Position(), {-8, 0, 5}, 0.05f);
    EXPECT_EQ(agent.Remaining(), 0);
    // Arriving doesn't drop the path. It stays until ClearPath, with nothing remaining.
    EXPECT_TRUE(agent.HasPath());
    agent.ClearPath();
    EXPECT_FALSE(agent.HasPath());

    agent.GoTo({40, 0, 0});
    world.Step();
    EXPECT_FALSE(agent.HasPath()); // too far from any ground
}

TEST_F(NavigationTest, ASetVelocityMovesAgentsAlongTheMesh) {
    NavAgent& agent = Agent({0, 0, -8});
    agent.SetVelocity({0, 0, 6});
    world.Run(0.5f);
    ExpectNear(agent.Position(), {0, 0, -5}, 0.15f); // steering doesn't change the velocity
    EXPECT_EQ(agent.Velocity(), (Vec3{0, 0, 6}));
    // One second at 30 would lead far outside, but the floor ends at 10 and the clearance leaves
    // 9.5.
    agent.SetVelocity({30, 0, 0});
    world.Run(1);
    EXPECT_NEAR(agent.Position().x, 9.5f, 0.2f); // stops at the edge

    agent.GoTo({0, 0, -5});
    world.Run(1);
    Vec3 before = agent.Position();
    // This is a push against an agent that has a path. The first step moves it 20 * 0.02 = 0.4,
    // then steering takes over again and still brings it to its goal.
    agent.SetVelocity({0, 0, -20});
    world.Step(0.02f);
    EXPECT_NEAR(agent.Position().z, before.z - 0.4f, 1e-3f); // the first frame has the full velocity
    world.Run(4);
    ExpectNear(agent.Position(), {0, 0, -5}, 0.05f);
}

TEST_F(NavigationTest, AgentsOffTheMeshDoNotMove) {
    NavAgent& agent = Agent({50, 0, 0});
    EXPECT_FALSE(agent.IsOnMesh());
    // Without ground below the agent both calls are ignored, so neither state may be set. Warp is
    // the way back, and it also drops the agent from 0.5 onto the floor.
    agent.GoTo({0, 0, 5});
    agent.SetStopped(true);
    EXPECT_FALSE(agent.IsPending() || agent.IsStopped());
    world.Run(0.5f);
    EXPECT_EQ(agent.Position(), (Vec3{50, 0, 0}));
    agent.Warp({0, 0.5f, 5});
    EXPECT_TRUE(agent.IsOnMesh());
    ExpectNear(agent.Position(), {0, 0, 5}, 0.05f);
}

TEST_F(NavigationTest, ACrowdPassesADoorWithoutOverlapping) {
    std::vector<NavAgent*> agents;
    for (int i = 0; i < 12; ++i) {
        // Even and odd agents start on opposite sides and swap them, so both groups meet in the
        // door. Neighbours in a group are 2 apart, at the start and at their goals.
        float side = i % 2 ? 1.0f : -1.0f;
        agents.push_back(&Agent({static_cast<float>(i) - 6, 0, 6 * side}));
        agents.back()->GoTo({static_cast<float>(i) - 6, 0, -6 * side});
    }
    float overlap = 0;
    for (int i = 0; i < 15 * 60; ++i) {
        world.Step();
        for (size_t a = 0; a < agents.size(); ++a)
            for (size_t b = 0; b < a; ++b)
                overlap = std::max(overlap, 1 - Distance(agents[a]->Position(), agents[b]->Position()));
    }
    // Two agents touch at a distance of 1, so their centres must stay more than 0.65 apart even in
    // the crush.
    EXPECT_LT(overlap, 0.35f);
    for (NavAgent* agent : agents)
        EXPECT_LT(agent->Remaining(), 0.5f) << agent->Position().x << ' ' << agent->Position().z;
}

TEST_F(NavigationTest, AgentsWithLowerPriorityValuesGiveWayLess) {
    NavAgent& boss = Agent({-6, 0, 5}, {{"priority", 5}});
    NavAgent& minion = Agent({6, 0, 5}, {{"priority", 60}});
    boss.GoTo({6, 0, 5});
    minion.GoTo({-6, 0, 5});
    float bossAside = 0, minionAside = 0;
    for (int i = 0; i < 240; ++i) {
        world.Step();
        bossAside = std::max(bossAside, std::abs(boss.Position().z - 5));
        minionAside = std::max(minionAside, std::abs(minion.Position().z - 5));
    }
    EXPECT_LT(bossAside * 3, minionAside);
    EXPECT_EQ(boss.Remaining() + minion.Remaining(), 0);
}

TEST_F(NavigationTest, PathSeekersCallBackLaterAndAvoidancePassesOthers) {
    auto& seeker = world.Spawn<PathSeeker>();
    std::shared_ptr<NavPath> path;
    seeker.Search({-8, 0, -5}, {-8, 0, 5}, [&](std::shared_ptr<NavPath> found) { path = found; });
    world.Step();
    world.Step();
    ASSERT_TRUE(path);
    EXPECT_FALSE(path->failed);
    EXPECT_GE(path->points.size(), 3u);
    seeker.Search({-8, 0, -5}, {80, 0, 5}, [&](std::shared_ptr<NavPath> found) { path = found; });
    world.Run(0.1f);
    // If the second callback never came, path would still hold the first result, which has not
    // failed, so this also notices a lost answer.
    EXPECT_TRUE(path->failed);

    Agent({0, 0, 5}); // blocks the straight line
    auto& avoidance = world.Spawn<Avoidance>();
    Vec3 position{-4, 0, 5};
    float nearest = 9;
    for (int i = 0; i < 200; ++i) {
        // Step returns a displacement and leaves moving to the caller, so the new position is
        // passed in again each time.
        avoidance.SetGoal({4, 0, 5}, 4, 4);
        position += avoidance.Step(position, 0.02f);
        nearest = std::min(nearest, Distance(position, Vec3{0, 0, 5}));
    }
    ExpectNear(position, {4, 0, 5}, 0.05f);
    EXPECT_GT(nearest, 0.8f);
}

TEST(Navigation, FindsWhereALineLeavesACircle) {
    // The result is a fraction of the line. From -10 to 10 it leaves a circle of radius 2 at x =
    // 2, which is 12 / 20 = 0.6. A miss gives the closest point, and a line without length gives
    // 1.
    EXPECT_FLOAT_EQ(Navigation::LeavesCircle({0, 0}, {10, 0}, {0, 0}, 2), 0.2f);
    EXPECT_FLOAT_EQ(Navigation::LeavesCircle({-10, 0}, {10, 0}, {0, 0}, 2), 0.6f);
    EXPECT_FLOAT_EQ(Navigation::LeavesCircle({-10, 5}, {10, 5}, {0, 0}, 2), 0.5f); // misses the circle
    EXPECT_EQ(Navigation::LeavesCircle({1, 1}, {1, 1}, {0, 0}, 2), 1);
}

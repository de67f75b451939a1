/*
 * Checks the room grid and what is built on it: finding nodes for positions and lines, timed
 * contacts between colliders, and the hits of a shot. The fixture makes one room the current grid,
 * and colliders enter that grid when they are constructed. Contacts also need registration with
 * the detector and a world step, while shots find their targets through the grid alone.
 */
#include "battle/Battle.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/grid/CTrajectoryHitDetector.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"
#include "tests/TestWorld.h"
#include "tests/battle/grid/TestCollider.h"

namespace {
class GridTest : public testing::Test {
protected:
    GridTest() : grid(MakeRoom({})), detector(world.Spawn<CCollisionsDetector>()) { CurrentBattle::SetGrid(&grid); }
    // Runs before the members are destroyed, so the current grid never points into a world that is
    // gone.
    ~GridTest() override { CurrentBattle::SetGrid(nullptr); }
    // Rooms are 24 wide, so tests that need a second one place it at x 60 or more to keep them
    // apart.
    CRoomGrid& MakeRoom(Vec3 position, ERoomSizeY depth = ERoomSizeY::_42) {
        auto& room = world.Spawn<CRoomGrid>({{"gridSize", SGridNodeStatic{ERoomSizeX::_24, depth}}});
        room.GetTransform().SetPosition(position);
        room.Init();
        return room;
    }
    template <class... C> void Register(C&... colliders) { (detector.RegisterIIAmCollider(colliders), ...); }

    // Must stay above the two references, because members are initialised in this order and both
    // objects are spawned from the world.
    TestWorld world;
    CRoomGrid& grid;
    CCollisionsDetector& detector;
    Object a, b, c;
};
} // namespace

TEST_F(GridTest, PositionsMapToNodes) {
    // Nodes are 2 wide and x starts at -12, so -11 gives 0.5 and column 0, while -9 gives 1.5 and
    // column 2. At x 12, z 4 the column is 12 in row 2, so the index 2 * 12 + 12 = 36 is column 0
    // of row 3.
    struct {
        Vec3 position;
        int x, y;
    } cases[] = {
        {{-12, 0, 0}, 0, 0},  {{-11, 0, 0}, 0, 0},         {{-9, 0, 0}, 2, 0}, // halves are rounded to the even column
        {{0, 0, 20}, 6, 10},  {{12, 0, 4}, 0, 3},                              // beyond the last column: the next row
        {{-900, 0, 0}, 0, 0}, {{1e30f, 0, 1e30f}, 11, 20}, {{NAN, 0, NAN}, 0, 0},
    };
    for (auto& one : cases) {
        const CDistanceNode& node = grid.GetNodeFromWorldPos(one.position);
        EXPECT_EQ(std::pair(node.gridX, node.gridY), std::pair(one.x, one.y))
            << one.position.x << " " << one.position.z;
    }
    EXPECT_EQ(MakeRoom({60, 0, 0}, ERoomSizeY::_30).Grid.size(), 12u * 15);
    EXPECT_EQ(MakeRoom({120, 0, 0}, ERoomSizeY::_60).Grid.size(), 12u * 30);
}

TEST_F(GridTest, LinesCrossNodesWithoutDiagonalSteps) {
    CNonAllocArray<CDistanceNode*> nodes(50);
    grid.GetNodesBetweenPoints({-12, 0, 0}, {-6, 0, 2}, nodes);
    std::string path;
    for (CDistanceNode* node : nodes)
        path += ToText(node->gridX) + ToText(node->gridY) + " ";
    EXPECT_EQ(path, "00 10 20 30 31 ");
    // The array is reused: the count below covers this call alone, without the five nodes from
    // before.
    grid.GetNodesBetweenPoints({NAN, 0, NAN}, {-12, 0, INFINITY}, nodes);
    EXPECT_EQ(nodes.Count, 22) << "up to the far edge";
    std::array<CDistanceNode*, 20> around;
    EXPECT_EQ(grid.GetSurroundingNodes({0, 0, 20}, 1, around), 9);
    EXPECT_EQ(grid.GetSurroundingNodes({0, 0, 20}, 0, around), 1);
}

TEST_F(GridTest, ContactsReportAtTheirIntervals) {
    Disc first(a, {0, 0, 10}, 0.6f), second(b, {1, 0, 10}, 0.6f), own(a, {0, 0, 10}, 1);
    Register(first, second, own);
    second.mask = first.mask = own.mask = LayerMask::All();
    // No other mask includes layer 2 and its own mask is emptied below, so this disc must stay
    // untouched although it overlaps both others.
    own.layer = 2;
    first.mask = second.mask = LayerMask::Of(1);
    own.mask = {};
    world.Step(0.1f);
    EXPECT_EQ(first.heard, "td");
    EXPECT_EQ(second.heard, "td");
    // Adds four t, near 0.5, 1, 1.5 and 2 seconds, and one d near 2. The extra 0.05 leaves room
    // for rounding.
    world.Run(2.05f);
    EXPECT_EQ(first.heard, "tdtttdt") << "t every half second, d every two";
    first.heard.clear();
    second.position.x = 5; // a short gap doesn't count as a new contact
    world.Run(0.3f);
    second.position.x = 1;
    world.Step(0.1f);
    // A new contact would report d at once, as the first step did.
    EXPECT_EQ(first.heard.find('d'), std::string::npos);
    EXPECT_EQ(own.touched, 0);
}

TEST_F(GridTest, EachPairHasItsOwnTimers) {
    // The first pair touches from the start. The other is 4 apart with radii adding up to 2, so
    // its contact begins only after the move to x 6.
    Disc first(a, {-5, 0, 10}, 1), second(b, {-4, 0, 10}, 1), third(a, {5, 0, 10}, 1), fourth(b, {9, 0, 10}, 1);
    // Codes that would collide if the pairs were identified by a simple hash.
    first.code = 10000;
    second.code = 20000;
    third.code = 9885;
    fourth.code = 20001;
    Register(first, second, third, fourth);
    world.Step(0.1f);
    fourth.position.x = 6;
    world.Step(0.1f);
    EXPECT_EQ(first.heard, "td");
    EXPECT_EQ(fourth.heard, "td");
}

TEST_F(GridTest, SquaresTouchOnlyCollidersInside) {
    // The discs have empty masks, so the trap's mask alone is enough for a touch. The disc at 1.6
    // overlaps the edge at 1.5, but its centre is outside.
    Square trap(a, {0, 0, 10}, 3, 0, LayerMask::Of(1));
    Disc on(b, {1.4f, 0, 10}, 0.5f, 1, {}), beside(c, {1.6f, 0, 10}, 0.5f, 1, {});
    Register(trap, on, beside);
    world.Step(0.1f);
    EXPECT_EQ(on.touched, 1);
    EXPECT_EQ(beside.touched, 0);
}

TEST_F(GridTest, DestroyedCollidersGetNoMoreCallbacks) {
    Disc first(a, {0, 0, 10}, 1);
    auto second = std::make_unique<Disc>(b, Vec3{1, 0, 10}, 1.0f);
    Disc third(c, {0, 0, 11}, 1);
    Register(first, *second, third);
    // Destroys a collider while the detector is still reporting contacts. It is unregistered
    // first, and the check is needed because the third disc also causes damage ticks.
    first.onDamage = [&] {
        if (second) {
            detector.UnregisterIIAmCollider(*second);
            second.reset();
        }
    };
    world.Step(0.1f);
    world.Step(0.1f);
    EXPECT_EQ(first.touched, 2) << "only the third is left to touch";
}

TEST_F(GridTest, ShotsHitTheNearestFirstAndNeverTheirShooter) {
    Disc shooter(a, {0, 1, 2}, 0.5f), near(b, {0.6f, 1, 8}, 0.5f), far(c, {0, 1, 12}, 0.5f);
    Disc aside(c, {1.1f, 1, 10}, 0.5f), other(b, {0, 1, 9}, 0.5f, 7);
    CTrajectoryHitDetector hits;
    // Shot and disc radii add up to 0.8, so the disc 0.6 off the line is hit and the one 1.1 off
    // is missed. The disc on layer 7 is outside the mask.
    hits.Init({0, 1, 2}, {0, 1, 14}, 0.3f, 0, LayerMask::Of(1), &shooter);
    ASSERT_TRUE(hits.MoveNext());
    EXPECT_EQ(hits.Current, &near);
    // The hit point lies level with the disc's centre, not where the shot first meets its edge,
    // near 7.47.
    EXPECT_FLOAT_EQ(hits.HitPoint.z, 8);
    ASSERT_TRUE(hits.MoveNext());
    EXPECT_EQ(hits.Current, &far);
    EXPECT_FALSE(hits.MoveNext());
    EXPECT_EQ(hits.Current, nullptr);
}

TEST_F(GridTest, CollidersMoveBetweenRooms) {
    Disc body(a, {0, 0, 10}, 1);
    CRoomGrid& next = MakeRoom({60, 0, 0});
    CurrentBattle::SetGrid(&next);
    body.position = {60, 0, 10};
    // The entry leaves the old room's nodes and joins the grid that is current now.
    body.gridEntry.MoveTo(body.position, 1);
    EXPECT_TRUE(grid.GetNodeFromWorldPos({0, 0, 10}).colliders.empty());
    EXPECT_EQ(next.GetNodeFromWorldPos(body.position).colliders.size(), 1u);
    Destroy(&next.GetObject());
    world.Step(0.1f);
    // The entry outlives its room here, and leaving must still work.
    body.gridEntry.Leave();
    EXPECT_FALSE(body.gridEntry.IsInGrid());
}

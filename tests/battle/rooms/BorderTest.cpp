/*
 * Checks where a CRoomTilingEnviroment puts its border parts around a room and which of several
 * upper parts it shows. The tests fill its lists of parts, call Init(), which hides them, and then
 * BindToRoom(), which moves and activates the parts that fit the room's size and type. Binding to
 * another room starts the choice anew, so parts of the former room have to disappear.
 */
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerExtraEntrance.h"
#include "battle/rooms/CRoomControllerFinalBoss.h"
#include "battle/rooms/CRoomControllerStart.h"
#include "battle/rooms/CRoomTilingEnviroment.h"
#include "battle/rooms/CRoomTilingEnviromentPartSide.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"

namespace {
class BorderTest : public testing::Test {
protected:
    using Upper = CRoomTilingEnviromentPartUpper;
    using Side = CRoomTilingEnviromentPartSide;
    using Type = ETilableUpperPartType;

    // Adds the part to the border's list, so it has to be called before border.Init().
    Upper& AddUpper(float priority, Type type) {
        auto& part = world.Spawn<Upper>({{"priority", priority}, {"partType", type}});
        border.upperProps.emplace_back(&part);
        return part;
    }
    // Puts the room on the same object as its grid. The grid gets its size and position first, so
    // that they are known when EarlyInit() runs.
    template <class Room> Room& MakeRoom(Vec3 position, ERoomSizeY depth) {
        auto& grid = world.Spawn<CRoomGrid>({{"gridSize", SGridNodeStatic{ERoomSizeX::_24, depth}}});
        grid.GetTransform().SetPosition(position);
        auto& room = *grid.GetObject().Add<Room>();
        room.EarlyInit();
        return room;
    }
    static bool IsThere(const Component& part) { return part.GetObject().IsActive(); }

    TestWorld world;
    CRoomTilingEnviroment border;
};
} // namespace

TEST_F(BorderTest, PartsArePlacedAroundTheRoom) {
    Upper& far = AddUpper(1, Type::Standard);
    auto& near = world.Spawn<CRoomTilingEnviromentPartBase>();
    auto& left = world.Spawn<Side>({{"length", ERoomSizeY::_42}});
    auto& right = world.Spawn<Side>({{"length", ERoomSizeY::_42}});
    auto& shorter = world.Spawn<Side>({{"length", ERoomSizeY::_30}});
    border.bottomProps = {&near};
    border.leftProps = {&shorter, &left};
    border.rightProps = {&right};
    border.Init();
    EXPECT_FALSE(IsThere(far) || IsThere(near) || IsThere(left));

    // The room is 24 wide and 42 deep. Its sides are therefore at 60 - 12 = 48 and 60 + 12 = 72,
    // and its far end is at z = 42.
    border.BindToRoom(MakeRoom<CRoomControllerStart>({60, 0, 0}, ERoomSizeY::_42));
    EXPECT_EQ(far.Position(), (Vec3{60, 0, 42}));
    EXPECT_EQ(near.Position(), (Vec3{60, 0, 0}));
    EXPECT_EQ(left.Position(), (Vec3{48, 0, 0}));
    EXPECT_EQ(right.Position(), (Vec3{72, 0, 0}));
    EXPECT_TRUE(IsThere(far) && IsThere(left) && !IsThere(shorter));

    world.Expect("The border has no side of length 30"); // on the right side
    // The right list has just a part of length 42, so that side stays empty, while the left one
    // changes to its part of length 30.
    border.BindToRoom(MakeRoom<CRoomControllerStart>({120, 0, 0}, ERoomSizeY::_30));
    EXPECT_EQ(far.Position(), (Vec3{120, 0, 30}));
    EXPECT_TRUE(IsThere(shorter) && !IsThere(left) && !IsThere(right));
}

TEST_F(BorderTest, PartsAreChosenByPriorityAndDoorType) {
    Upper &rare = AddUpper(1, Type::Standard), &usual = AddUpper(2, Type::Standard),
          &blue = AddUpper(0.5f, Type::ExtraRoomEntrance);
    Upper& burning = AddUpper(0.5f, Type::Boss);
    border.Init();
    auto& start = MakeRoom<CRoomControllerStart>({}, ERoomSizeY::_42);
    auto& entrance = MakeRoom<CRoomControllerExtraEntrance>({}, ERoomSizeY::_42);
    auto& bossRoom = MakeRoom<CRoomControllerFinalBoss>({}, ERoomSizeY::_42);
    // For an ordinary door, the tested draws below one half choose the part of priority 2, those
    // above it the part of priority 1. The other two door types have one part each, so the draw
    // makes no difference.
    struct {
        CRoomControllerBase& room;
        float drawn;
        Upper& expected;
    } cases[] = {
        {start, 0.1f, usual},   {start, 0.49f, usual},   {start, 0.51f, rare},
        {start, 0.99f, rare}, // the nearest one before it
        {entrance, 0.1f, blue}, {entrance, 0.99f, blue}, {bossRoom, 0, burning},
    };
    // This test adds upper parts only, so the missing sides are reported.
    world.Expect("The border has no side");
    for (auto& one : cases) {
        // The first number selects the upper part; the zeros are there for further draws.
        const float draws[] = {one.drawn, 0, 0, 0};
        Random::Script(draws);
        border.BindToRoom(one.room);
        // Checks the other parts too, because the one from the previous case must be hidden again.
        for (Upper* part : {&rare, &usual, &blue, &burning})
            EXPECT_EQ(IsThere(*part), part == &one.expected) << one.drawn;
    }
}

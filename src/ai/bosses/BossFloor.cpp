#include "ai/bosses/BossFloor.h"
#include "battle/grid/CRoomGrid.h"
#include "platform/maths/Random.h"

static const CRoomGrid& Grid() {
    const CRoomGrid* grid = CRoomGrid::Current();
    Require(grid, "A boss fights outside of a room");
    return *grid;
}

Vec3 BossFloor::RandomPlace(const SMargins& margins) {
    Vec3 low = Grid().LeftBottomPosition(), high = Grid().RightTopPosition();
    float x = Random::Range(low.x + margins.left, high.x - margins.right);
    return {x, 0, Random::Range(low.z + margins.near, high.z - margins.far)};
}

BossFloor::SSight BossFloor::Sight() {
    constexpr Vec3 edge{1, 1, 1};
    return {Grid().LeftBottomPosition() + edge, Grid().RightTopPosition() - edge};
}

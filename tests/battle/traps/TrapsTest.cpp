#include "battle/grid/CCollisionsDetector.h"
#include "battle/traps/CTrapExplosive.h"
#include "battle/traps/CTrapInvisibleBox.h"
#include "battle/traps/CTrapSpikes.h"
#include "battle/traps/CTrapStatic.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"
#include "tests/battle/grid/Toy.h"

namespace {
class TrapsTest : public testing::Test {
protected:
    TrapsTest() {
        grid.Init();
        CRoomGrid::SetCurrent(&grid);
        hero.filing.MoveTo(hero.place, 1);
    }
    ~TrapsTest() override { CRoomGrid::SetCurrent(nullptr); }

    bool IsHurtWithin(float seconds) {
        int before = hero.touched;
        world.Run(seconds);
        return hero.touched > before;
    }

    TestWorld world;
    CRoomGrid& grid = world.Spawn<CRoomGrid>();
    CCollisionsDetector& detector = world.Spawn<CCollisionsDetector>();
    Object body;
    Disc hero{body, {0, 0, 20}, 0.5f};
};
} // namespace

TEST_F(TrapsTest, ATrapLivesWithItsRoom) {
    auto& trap = world.Spawn<CTrapStatic>({{"collisionMask", LayerMask::All()}, {"collisionRadius", 1.0f}});
    trap.GetTransform().SetPosition({1, 0, 20});
    trap.OnRoomInited();
    trap.OnRoomActivate(false); // as each room does at first
    EXPECT_FALSE(IsHurtWithin(0.2f));
    trap.OnRoomActivate(true);
    world.Run(2.3f);
    EXPECT_EQ(hero.heard, "tdtttdt"); // every two seconds, and a push every half second
    trap.OnRoomComplete();
    EXPECT_FALSE(IsHurtWithin(0.2f));
    hero.heard.clear();
    trap.OnRoomActivate(true);
    EXPECT_TRUE(IsHurtWithin(0.1f));
    Destroy(&trap.GetObject());
    world.Step();
    EXPECT_TRUE(grid.GetNodeFromWorldPos({1, 0, 20}).colliders.size() <= 1) << "only the hero is left there";
    EXPECT_FALSE(IsHurtWithin(0.2f));
}

TEST_F(TrapsTest, SpikesHurtAQuarterOfASecondLate) {
    auto& spikes = world.Spawn<CTrapSpikes>({{"collisionMask", LayerMask::All()},
                                             {"collisionRadius", 2.9f},
                                             {"upTime", RangedFloat{1, 1}},
                                             {"downTime", RangedFloat{1, 1}},
                                             {"delayFromStart", 0.5f}});
    spikes.GetTransform().SetPosition({1, 0, 21});
    spikes.OnRoomInited();
    spikes.OnRoomActivate(true);
    world.Run(1.6f); // up for a second and its delay; now they sink
    EXPECT_TRUE(IsHurtWithin(0.1f));
    world.Run(0.15f);
    EXPECT_FALSE(IsHurtWithin(0.85f)); // down for a second, and the first quarter of their way up
    EXPECT_TRUE(IsHurtWithin(0.2f));
    spikes.OnRoomComplete();
    EXPECT_FALSE(IsHurtWithin(2.5f));
}

TEST_F(TrapsTest, AMineIsThereAsOftenAsItsChance) {
    auto& mine = world.Spawn<CTrapExplosive>({{"spawnChance", 0.3f}});
    const std::pair<float, bool> cases[] = {{0.31f, false}, {0.3f, true}};
    for (auto [drawn, isThere] : cases) {
        mine.OnRoomActivate(false);
        Random::Script({&drawn, 1});
        mine.OnRoomActivate(true);
        EXPECT_EQ(mine.GetObject().IsActive(), isThere) << drawn;
    }
}

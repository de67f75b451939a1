/*
 * Tests the test world itself with a small component that burns for a set time. It checks that
 * fields arrive before the creation hook, that time advances as far as requested, and that both an
 * unexpected error and a missing expected one count as failures.
 */
#include "tests/TestWorld.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include <gtest/gtest-spi.h>

class CCandle : public Component {
    DESCRIBED(CCandle)
public:
    float burnTime = 1;
    Ref<Component> neighbour;
    // Copied in OnCreate, to prove that burnTime was set by then.
    float burnTimeAtCreation = 0;
    bool IsLit() const { return Time::SinceLevelLoad() < burnTime; }

protected:
    void OnCreate() override { burnTimeAtCreation = burnTime; }
};

DESCRIBE(CCandle, Component)
    FIELDS(burnTime, neighbour)
END

TEST(TestWorld, SetsFieldsBeforeTheFirstHookAndAdvancesTime) {
    TestWorld world;
    auto& first = world.Spawn<CCandle>();
    auto& candle = world.Spawn<CCandle>({{"burnTime", 2.0f}, {"neighbour", &first}});
    EXPECT_EQ(candle.burnTimeAtCreation, 2);
    EXPECT_EQ(candle.neighbour, &first);
    world.Run(1.9f);
    EXPECT_TRUE(candle.IsLit());
    world.Run(0.2f);
    EXPECT_FALSE(candle.IsLit());
    // Names are case-sensitive: the lower-case t matches no field.
    EXPECT_THROW(world.Spawn<CCandle>({{"burntime", 2.0f}}), KeyNotFound);
}

TEST(TestWorld, FailsForUnexpectedAndMissingErrors) {
    EXPECT_NONFATAL_FAILURE(
        {
            TestWorld world;
            Log::Error("The candle is wet");
        },
        "candle is wet");
    // The world has to end inside the block, because its destructor reports the missing line.
    EXPECT_NONFATAL_FAILURE(
        {
            TestWorld world;
            world.Expect("The candle is wet");
        },
        "wasn't logged");
    TestWorld world;
    world.Expect("candle is wet");
    Log::Error("The candle is wet");
}

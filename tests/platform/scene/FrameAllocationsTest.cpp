/*
 * Checks that 100 components with hooks and an endlessly waiting routine cause no more allocations
 * once they have run for a while.
 */
#include "bench/Allocations.h"
#include "tests/TestWorld.h"

class CFlicker : public Component {
    DESCRIBED(CFlicker)
public:
    Routine Flicker() {
        while (true)
            co_await Seconds(0.03f);
    }

protected:
    void OnCreate() override { StartRoutine(Flicker()); }
    void OnUpdate() override {}
    void OnPhysicsStep() override {}
};
DESCRIBE(CFlicker, Component)
END

TEST(FrameAllocations, StopAfterTheFirstFrames) {
    TestWorld world;
    for (int i = 0; i < 100; i++)
        world.Spawn<CFlicker>();
    // Lets buffers grow to their final size before counting starts.
    world.Run(0.5f);
    size_t before = Allocations::Count();
    world.Run(0.5f);
    EXPECT_EQ(Allocations::Count() - before, 0u);
}

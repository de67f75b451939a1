#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/sound/PlayingSounds.h"
#include "tests/TestWorld.h"

// Uses the demonstration scene of animations and sounds.
TEST(MotionDemo, PausesTheGameAndPlaysThePressedSound) {
    TestWorld world;
    Scenes::Load("motion");
    world.Run(0.1f);
    world.Touch({540, 600}); // a sound in the list
    EXPECT_FALSE(PlayingSounds::All().empty());
    world.Touch({950, 1840}); // pause switch
    EXPECT_EQ(Time::Scale(), 0);
    world.Touch({950, 1840});
    EXPECT_EQ(Time::Scale(), 1);
}

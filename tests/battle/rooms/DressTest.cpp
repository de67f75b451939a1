#include "platform/device/Device.h"
#include "platform/device/Window.h"
#include "platform/render/Picture.h"
#include "platform/scene/Scenes.h"
#include "tests/TestWorld.h"

// A dressed room without fighters is quickly drawn: everything that stands still is merged.
TEST(RoomDress, TakesFewCallsToTheGraphicsCard) {
    TestWorld world;
    Device::Profile().screen = {180, 320};
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    Scenes::Load("rooms"); // one after the other, a second each
    world.Step();
    for (int room = 0; room < 12; room++) {
        world.Step(0.1f);
        int before = Picture::Calls();
        world.Step(0.1f);
        EXPECT_LE(Picture::Calls() - before, 30) << "room " << room;
        Window::SetWatched(false);
        world.Run(0.8f);
        Window::SetWatched(true);
    }
    Window::Close();
}

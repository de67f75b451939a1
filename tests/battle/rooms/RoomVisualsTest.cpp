/*
 * Renders real rooms offscreen and checks their borders, their number of draw calls and the
 * picture itself. The fixture opens the window, loads the scene and finds the parade, which shows
 * one room after the other as time passes. The tests must therefore keep in step with it: they
 * measure single frames and let the rest of the time pass with the window hidden. The second test
 * compares a frame of merged meshes with one of their separate parts.
 */
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomTilingEnviromentPartSide.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "platform/device/Device.h"
#include "platform/device/Window.h"
#include "platform/render/FrameRenderer.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "tests/TestWorld.h"
#include "tests/content/rooms/CRoomParade.h"

namespace {
// Renders the rooms of chapter 1 one after the other, for a second each.
class RoomVisuals : public testing::Test {
protected:
    RoomVisuals() {
        Device::Profile().screen = {180, 320};
        EXPECT_TRUE(Window::Open(WindowKind::Offscreen));
        Scenes::Load("rooms");
        world.Step();
        parade = Find::First<CRoomParade>();
    }
    // The body runs before the members are destroyed, so the window closes while the world still
    // exists.
    ~RoomVisuals() override { Window::Close(); }

    // The counter runs on from frame to frame, so a frame's share is the difference around a
    // single step.
    int CallsOfAFrame(float seconds) {
        int before = FrameRenderer::Calls();
        world.Step(seconds);
        return FrameRenderer::Calls() - before;
    }
    void Pass(float seconds) {
        Window::SetVisible(false);
        world.Run(seconds);
        Window::SetVisible(true);
    }

    TestWorld world;
    Ref<CRoomParade> parade;
};
} // namespace

TEST_F(RoomVisuals, EachRoomHasABorderAndFewDrawCalls) {
    for (const auto& room : parade->Rooms()) {
        // This step lets the new room appear before a frame is counted. With the next 0.1 and the
        // 0.8 at the end it makes the one second that each room is shown.
        world.Step(0.1f);
        EXPECT_LE(CallsOfAFrame(0.1f), 30) << room->Name();
        auto sides = Find::All<CRoomTilingEnviromentPartSide>();
        auto uppers = Find::All<CRoomTilingEnviromentPartUpper>();
        EXPECT_EQ(Find::All<CRoomTilingEnviromentPartBase>().size(), 4u) << room->Name();
        ASSERT_TRUE(sides.size() == 2 && uppers.size() == 1) << room->Name();
        for (auto* side : sides)
            EXPECT_EQ(side->Lenght(), room->Grid()->GridSize().Y()) << room->Name();
        bool isHall = room->Name().starts_with("Boss");
        EXPECT_EQ(uppers[0]->PartType(), isHall ? ETilableUpperPartType::Boss : ETilableUpperPartType::Standard)
            << room->Name();
        Pass(0.8f);
    }
}

TEST_F(RoomVisuals, MergedMeshesLookTheSameWithHalfTheDrawCalls) {
    size_t number = 0; // a room with three kinds of obstacles
    while (parade->Rooms()[number]->Name() != "Corners")
        number++;
    // Room n is on show from second n to n + 1, so this stops 0.2 after its start. From here on
    // steps last 0 seconds, so that nothing moves between the two pictures.
    Pass(static_cast<float>(number) + 0.2f);
    world.Step(0);
    int merged = CallsOfAFrame(0);
    std::vector<uint8_t> whole = FrameRenderer::Screen()->Read();
    std::vector<MeshRenderer*> parts;
    auto* baker = parade->Rooms()[number]->Get<CMeshBaker>();
    // The disabled renderers are those that the merged meshes replace. They have to be collected
    // before SetVisible(false), which disables the merged ones too.
    for (MeshRenderer* part : baker->AllInChildren<MeshRenderer>())
        if (!part->IsEnabled())
            parts.push_back(part);
    baker->SetVisible(false);
    world.Step(0);
    int rest = CallsOfAFrame(0); // lights, floor, flames
    for (MeshRenderer* part : parts)
        part->SetEnabled(true);
    world.Step(0);
    // What is drawn either way is taken off both sides. With a rest of 10 and 20 calls when
    // merged, the parts must need at least 30.
    EXPECT_LE(2 * (merged - rest), CallsOfAFrame(0) - rest);
    std::vector<uint8_t> inParts = FrameRenderer::Screen()->Read();
    ASSERT_EQ(inParts.size(), whole.size());
    size_t others = 0;
    // A difference of up to 8 in a colour byte is tolerated, but no single byte may differ by
    // more.
    for (size_t i = 0; i < whole.size(); i++)
        others += std::abs(whole[i] - inParts[i]) > 8;
    EXPECT_EQ(others, 0u);
}

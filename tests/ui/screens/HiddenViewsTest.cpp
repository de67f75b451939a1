/*
 * Checks what is switched off while it can't be seen: cameras behind a menu and canvas elements
 * outside the screen. The camera control is given its cameras by id, disables them except for a
 * list, and later restores what was there before. For canvas elements, the visibility test is
 * checked on its own first, then the component that uses the result to set a canvas group and
 * report changes.
 */
#include "hud/effects/CPostProcessController.h"
#include "platform/ui/CanvasGroup.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/screens/CCameraMasterControl.h"
#include "ui/screens/CCanvasVisibilityDisabler.h"
#include "ui/screens/CRectTransformVisibleExtension.h"

TEST(MenuCameras, AreDisabledWhileCoveredAndRestored) {
    TestWorld world;
    auto& control = world.Spawn<CCameraMasterControl>();
    // Restoring needs an earlier DisableAllExcept, whose remembered states it puts back.
    EXPECT_THROW(control.Restore(), AssertionError);
    auto& map = world.Spawn<CPostProcessController>();
    auto& champion = world.Spawn<CPostProcessController>();
    auto& item = world.Spawn<CPostProcessController>();
    // Off before the control touches it, so Restore has to leave it off instead of enabling all
    // cameras.
    champion.SetActive(false);
    control.AddDynamicCamera(EMenuCameraId::ChapterDiorama, &champion);
    control.AddDynamicCamera(EMenuCameraId::ChapterDiorama, &map); // replaces the first one
    control.AddDynamicCamera(EMenuCameraId::CharacterDiorama, &champion);
    control.AddDynamicCamera(EMenuCameraId::ItemDetail, &item);
    control.DisableAllExcept({EMenuCameraId::ItemDetail});
    EXPECT_FALSE(map.IsEnabled());
    EXPECT_TRUE(item.IsEnabled());
    control.Restore();
    EXPECT_TRUE(map.IsEnabled() && item.IsEnabled());
    EXPECT_FALSE(champion.IsEnabled());
}

TEST(CanvasVisibility, DetectsElementsOnTheScreen) {
    TestCanvas stage;
    struct {
        // The edges are at 540 and 960 from the middle. An element of width 100 at -580 reaches to
        // -530 and is visible; at -700 it reaches to -650 and is not, even where its height
        // overlaps the screen.
        Vec2 position, size; // relative to the middle of 1080 × 1920
        bool isVisible;
    } elements[] = {
        {{0, 0}, {100, 100}, true},       {{-580, 0}, {100, 100}, true}, // across an edge
        {{-700, 0}, {100, 100}, false},   {{-700, -960}, {100, 100}, false},
        {{700, -960}, {100, 100}, false},                              // beside a corner
        {{0, 0}, {1200, 2000}, true},     {{0, 0}, {1200, 100}, true}, // larger than the screen
        {{0, -3000}, {900, 8000}, true},  {{0, 1100}, {900, 100}, false},
    };
    for (auto& [position, size, isVisible] : elements)
        EXPECT_EQ(CRectTransformVisibleExtension::IsVisible(stage.Place("Element", position, size)), isVisible)
            << position.x << ", " << position.y;
}

TEST(CanvasVisibility, HidesElementsThatMovedOffTheScreen) {
    TestCanvas stage;
    RectTransform& row = stage.Place("Row", {}, {100, 100});
    auto* group = row.GetObject().Add<CanvasGroup>();
    auto* disabler = row.GetObject().Add<CCanvasVisibilityDisabler>();
    std::string heard;
    // Writes one sign per report, so repeated and missing reports both show up in the text.
    disabler->OnVisibilityChanged +=
        Bind(disabler, std::function<void(bool)>([&](bool on) { heard += on ? '+' : '-'; }));
    stage.world.Run(0.2f);
    EXPECT_EQ(heard, "++") << "the change and the first report";
    row.SetAnchoredPosition({2000, 0});
    stage.world.Run(0.2f);
    // A single report, although several checks fit into this time: the state is reported when it
    // changes.
    EXPECT_EQ(heard, "++-");
    EXPECT_EQ(group->Alpha(), 0);
    EXPECT_FALSE(group->CatchesPointer());

    group->SetAlpha(1); // from outside; stays, since nothing moved
    stage.world.Run(0.2f);
    EXPECT_EQ(group->Alpha(), 1);
    // Applies the result again even though the element hasn't moved, which undoes the alpha set
    // above.
    disabler->ForceCheck();
    EXPECT_EQ(group->Alpha(), 0);
}

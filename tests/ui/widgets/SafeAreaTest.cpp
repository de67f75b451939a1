/*
 * Checks that a panel keeps clear of notch and home bar while chosen children still reach the
 * edges of the screen. One child stretches over the whole panel, another is a bar at its bottom.
 * The test changes the simulated phone several times, lets the widgets react and compares their
 * corners in pixels.
 */
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CUiSafeAreaIngame.h"
#include "ui/widgets/CUiSafeAreaNegator.h"

// A panel between notch and home bar, with a background that reaches the edges of the screen.
TEST(SafeArea, FitsAPanelAndLetsItsBackgroundReachTheEdges) {
    TestCanvas canvas;
    RectTransform& panel = canvas.Place("Panel", {}, {});
    auto& safe = *panel.GetObject().Add<CUiSafeAreaIngame>();
    RectTransform& child = canvas.Place("Child", {}, {100, 0}, &panel);
    child.SetAnchorMin({0, 0});
    child.SetAnchorMax({1, 1});
    child.GetObject().Add<CUiSafeAreaNegator>();

    RectTransform& bar = canvas.Place("Bar", {}, {0, 100}, &panel);
    bar.SetAnchorMin({0, 0});
    bar.SetAnchorMax({1, 0});
    bar.SetPivot({0.5f, 0});
    // With the top excluded, the bar may grow down to the edge of the screen but not upwards.
    canvas.world.Set(*bar.GetObject().Add<CUiSafeAreaNegator>(), {{"top", false}});

    int changes = 0;
    safe.OnChange += Bind(&safe, std::function<void()>([&] { changes++; }));
    struct {
        Vec2 screen;
        float notch, homeBar;
    } phones[] = {{{1080, 1920}, 0, 60}, {{1080, 2400}, 96, 48}, {{360, 640}, 30, 20}};
    for (auto& phone : phones) {
        SCOPED_TRACE(phone.screen.y);
        // All values are set before the next frame, so they count as a single change.
        Device::Profile().screen = phone.screen;
        Device::Profile().notch = phone.notch;
        Device::Profile().homeBar = phone.homeBar;
        Screen::SetSize(Screen::Native());
        canvas.world.Run(0.1f);
        EXPECT_EQ(std::exchange(changes, 0), 1);
        // For the second phone the panel reaches from 48 to 2400 - 96 = 2304, while the child
        // covers all 2400.
        EXPECT_NEAR(panel.Corners()[0].y, phone.homeBar, 0.5f);
        EXPECT_NEAR(panel.Corners()[2].y, phone.screen.y - phone.notch, 0.5f);
        EXPECT_NEAR(child.Corners()[2].y - child.Corners()[0].y, phone.screen.y, 0.5f);
        EXPECT_NEAR(bar.Corners()[0].y, 0, 0.5f);
        // The bar's own 100 are canvas units and have to be scaled, whereas the home bar is
        // already in pixels.
        EXPECT_NEAR(bar.Corners()[2].y, phone.homeBar + 100 * canvas.canvas->ScaleFactor(), 0.5f)
            << "only the background should grow";
    }
    safe.ForceRefresh();
    // A forced refresh reports a change even though the phone is the same.
    EXPECT_EQ(changes, 1);
}

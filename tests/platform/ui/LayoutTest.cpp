/*
 * Places rectangles on a test canvas and compares their position and size with values worked out
 * by hand. Some tests set anchors directly, the others let a row, column or grid arrange its
 * children and then change a child or the parent. Layouts are updated either at once by RebuildNow
 * or during the next step of the world. The rest checks the vertices of images and the short
 * notation for anchors.
 */
#include "platform/ui/Layout.h"
#include "platform/render/Sprite.h"
#include "platform/ui/AnchorText.h"
#include "platform/ui/ColumnLayout.h"
#include "platform/ui/FitContent.h"
#include "platform/ui/GridLayout.h"
#include "platform/ui/Image.h"
#include "platform/ui/LayoutItem.h"
#include "platform/ui/RowLayout.h"
#include "tests/platform/ui/TestCanvas.h"

// Corner 0 is the lower left one and corner 2 the upper right one, so y grows upwards.
static Rect OnScreen(const RectTransform& rect) {
    auto corners = rect.Corners();
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}
static void ExpectRect(const RectTransform& rect, const Rect& wanted) {
    Rect is = OnScreen(rect);
    EXPECT_TRUE(std::abs(is.x - wanted.x) < 0.01f && std::abs(is.y - wanted.y) < 0.01f &&
                std::abs(is.width - wanted.width) < 0.01f && std::abs(is.height - wanted.height) < 0.01f)
        << rect.Name() << " is at " << is.x << ", " << is.y << ", size " << is.width << " x " << is.height
        << " instead of " << wanted.x << ", " << wanted.y << ", size " << wanted.width << " x " << wanted.height;
}

TEST(Rectangles, AreAttachedToTheirAnchors) {
    TestCanvas stage({540, 1200}); // scale 0.5
    // At scale 0.5 the panel takes 400 x 300 pixels around the middle at 270, 600, so its lower
    // left corner is at 70, 450.
    RectTransform& panel = stage.Place("panel", {0, 0}, {800, 600});
    ExpectRect(panel, {70, 450, 400, 300});

    RectTransform& corner = stage.Place("corner", {}, {100, 50}, &panel);
    // Attached with its own upper left corner to that of the panel. The 48 units of distance are
    // 24 pixels.
    corner.SetAnchorMin({0, 1});
    corner.SetAnchorMax({0, 1});
    corner.SetPivot({0, 1});
    corner.SetAnchoredPosition({48, -48});
    ExpectRect(corner, {70 + 24, 750 - 24 - 25, 50, 25});

    // Between anchors that are apart, the size is added to their distance: 800 - 96 units are 352
    // pixels, with 48 units free on each side.
    RectTransform& line = stage.Place("line", {}, {-96, 20}, &panel);
    line.SetAnchorMin({0, 0});
    line.SetAnchorMax({1, 0});
    ExpectRect(line, {70 + 24, 450 - 5, 400 - 48, 10});
    EXPECT_EQ(line.OffsetMin(), (Vec2{48, -10}));

    panel.SetSize({400, 600});
    // The line follows its parent: 400 - 96 = 304.
    EXPECT_FLOAT_EQ(line.GetRect().width, 304);
    ExpectRect(line, {170 + 24, 450 - 5, 200 - 48, 10});

    // Sets the real width, not the difference to the anchors, although the line is still
    // stretched.
    line.SetLength(Axis::X, 100);
    EXPECT_FLOAT_EQ(line.GetRect().width, 100);
    Vec3 before = line.Position();
    // A new parent must not move it on the screen.
    line.SetParent(&stage.canvas->GetTransform());
    EXPECT_LT(Distance(line.Position(), before), 0.01f);
    // The panel now begins at x 170 and the corner 24 pixels further, at 194, so 195 is inside and
    // 193 outside.
    EXPECT_TRUE(corner.Contains({170 + 25, 750 - 25}));
    EXPECT_FALSE(corner.Contains({170 + 23, 750 - 25}));
}

TEST(Layouts, ArrangeActiveChildren) {
    TestCanvas stage;
    RectTransform& list = stage.Place("list", {}, {400, 100});
    auto* column = list.GetObject().Add<ColumnLayout>();
    stage.world.Set(*column, {{"spacing", 10.0f}});
    // The order is left, right, top, bottom, as the expected positions below show.
    column->SetPadding({20, 20, 30, 5});
    stage.world.Set(*list.GetObject().Add<FitContent>(), {{"fitsHeight", true}});
    RectTransform& first = stage.Place("first", {}, {100, 50}, &list);
    RectTransform& hidden = stage.Place("hidden", {}, {100, 70}, &list);
    RectTransform& wide = stage.Place("wide", {}, {0, 80}, &list);
    // Stretched across the column, it gets the width without the padding: 400 - 20 - 20 = 360.
    wide.SetAnchorMin({0, 0.5f});
    wide.SetAnchorMax({1, 0.5f});
    hidden.GetObject().SetActive(false);
    Layout::RebuildNow(list);
    Rect box = OnScreen(list);
    // The hidden child takes neither its 70 units nor a second gap.
    EXPECT_FLOAT_EQ(box.height, 30 + 50 + 10 + 80 + 5);
    ExpectRect(first, {box.x + 20, box.Top() - 30 - 50, 100, 50});
    ExpectRect(wide, {box.x + 20, box.y + 5, 360, 80});

    hidden.GetObject().SetActive(true);
    // From here on nothing asks for a rebuild: the changes themselves have to cause it.
    stage.world.Step();
    EXPECT_FLOAT_EQ(list.GetRect().height, 30 + 50 + 10 + 70 + 10 + 80 + 5);
    // An ignored child is left out of the height like an inactive one, though it stays visible.
    hidden.GetObject().Add<LayoutItem>()->SetIgnored(true);
    // The minimum of 90 wins over the child's own height of 50.
    stage.world.Set(*first.GetObject().Add<LayoutItem>(), {{"minSize", Vec2{0, 90}}});
    stage.world.Step();
    EXPECT_FLOAT_EQ(list.GetRect().height, 30 + 90 + 10 + 80 + 5);
    Destroy(&first.GetObject());
    stage.world.Run(0.1f);
    EXPECT_FLOAT_EQ(list.GetRect().height, 30 + 80 + 5);
}

TEST(Layouts, AdaptToAWiderParent) {
    TestCanvas stage;
    RectTransform& narrow = stage.Place("narrow", {}, {200, 100});
    RectTransform& wide = stage.Place("wide", {}, {600, 100});
    RectTransform& tabs = stage.Place("tabs", {}, {0, 100}, &narrow);
    tabs.GetObject().Add<RowLayout>();
    RectTransform& first = stage.Place("first", {}, {0, 100}, &tabs);
    RectTransform& second = stage.Place("second", {}, {0, 100}, &tabs);
    for (RectTransform* one : {&tabs, &first, &second}) {
        one->SetAnchorMin({0, 0});
        one->SetAnchorMax({1, 0});
    }
    stage.world.Step();
    EXPECT_FLOAT_EQ(first.GetRect().width, 100);
    // The row is stretched, so the new parent widens it from 200 to 600, and the children have to
    // share that anew.
    tabs.SetParent(&wide);
    stage.world.Step();
    EXPECT_FLOAT_EQ(first.GetRect().width, 300);
}

TEST(Layouts, StretchInARowAndFillAGrid) {
    TestCanvas stage;
    RectTransform& tabs = stage.Place("tabs", {}, {700, 100});
    tabs.GetObject().Add<RowLayout>();
    RectTransform* parts[3];
    for (RectTransform*& part : parts) {
        part = &stage.Place("tab", {}, {0, 100}, &tabs);
        part->SetAnchorMin({0, 0});
        part->SetAnchorMax({1, 0});
    }
    // The first part has a fixed width of 100. The two stretched ones share the other 600, so the
    // third begins at 100 + 300.
    parts[0]->SetAnchorMax({0, 0});
    parts[0]->SetSize({100, 100});
    Layout::RebuildNow(tabs);
    EXPECT_FLOAT_EQ(parts[1]->GetRect().width, 300);
    EXPECT_FLOAT_EQ(OnScreen(*parts[2]).x, OnScreen(tabs).x + 400);

    RectTransform& shelf = stage.Place("shelf", {}, {1000, 10});
    auto* grid = shelf.GetObject().Add<GridLayout>();
    // Of 1000 units, 960 remain inside the padding. Three cells with two gaps need 920, so five
    // cells make two rows: 200 + 10 + 200 = 410 high. The last cell is the second one in the lower
    // row.
    grid->SetCell({300, 200});
    stage.world.Set(*grid, {{"spacing", 10.0f}});
    grid->SetPadding({20, 20, 0, 0});
    stage.world.Set(*shelf.GetObject().Add<FitContent>(), {{"fitsHeight", true}});
    RectTransform* last = nullptr;
    for (int i = 0; i < 5; i++)
        last = &stage.Place("cell", {}, {1, 1}, &shelf);
    Layout::RebuildNow(shelf);
    Rect box = OnScreen(shelf);
    EXPECT_FLOAT_EQ(box.height, 410);
    ExpectRect(*last, {box.x + 20 + 310, box.y, 300, 200});
}

// Some materials rely on this order.
TEST(Images, SlicedOnesHaveOppositeCornersAtVertices0And6) {
    TestCanvas stage;
    std::vector<uint8_t> pixels(30 * 30 * 4, 255);
    std::unique_ptr<Texture> texture(Texture::FromPixels(30, 30, pixels));
    Sprite* sprite = texture->Whole();
    sprite->SetBorder({10, 10, 10, 10});
    Image& image = stage.Add<Image>({}, {200, 100});
    image.SetSprite(sprite);
    const UiMesh& mesh = image.GetMesh();
    // The border cuts the image into nine parts with four vertices each.
    ASSERT_EQ(mesh.vertices.size(), 36u);
    EXPECT_EQ(mesh.vertices[0].position, (Vec3{-100, -50, 0}));
    EXPECT_EQ(mesh.vertices[6].position, (Vec3{100, 50, 0}));

    image.SetFill(0.25f);
    // A quarter of the width of 200 ends at x -50. GetMesh has to be called again before the older
    // reference is read, so that the mesh is up to date.
    EXPECT_EQ(image.GetMesh().vertices[2].position, (Vec3{-50, 50, 0}));
    // The texture is cut off at a quarter as well, not squeezed into the filled part.
    EXPECT_FLOAT_EQ(mesh.vertices[2].coordinates.x, 0.25f);
}

TEST(Places, KeepBothMarginsFromEachAnchor) {
    TestCanvas stage({1080, 1920});
    RectTransform& list = stage.Place("List", {}, {});
    // The three places differ only in the anchor, bottom, centre or top. The margins of 200 below
    // and 232 above must come out the same.
    for (const char* place : {"b 0,0 =x=200:232", "c 0,0 =x=200:232", "t 0,0 =x=200:232"}) {
        ASSERT_TRUE(SetAnchors(list, place));
        EXPECT_NEAR(list.Corners()[0].y, 200, 0.01f) << place;
        EXPECT_NEAR(list.Corners()[2].y, 1920 - 232, 0.01f) << place;
    }
}

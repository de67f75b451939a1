/*
 * Draws one page of buttons, rows, cells and badges and saves it as a picture at two screen sizes.
 * Sprites draws the shapes and icons, packs them into sheets and makes a texture of each sheet.
 * Draw then fetches the sprites by name and arranges them on a TestCanvas through small helpers
 * that build on each other. The test fails if a picture can't be saved, but doesn't compare what
 * it shows with anything.
 */
#include "platform/content/ContentFiller.h"
#include "platform/device/Window.h"
#include "platform/interface/Button.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/interface/drawing/Icons.h"
#include "platform/interface/drawing/Shapes.h"
#include "platform/interface/drawing/SheetPacker.h"
#include "platform/render/Render.h"
#include "platform/render/Sprite.h"
#include "platform/storage/Files.h"
#include "tests/platform/interface/TestCanvas.h"

namespace {
// Shapes and icons as the content build lays them out.
class Sprites {
public:
    // Works in passes because each needs the one before it complete: a drawing has no place until
    // all are added and packed, and a sprite needs the texture of its sheet.
    Sprites() {
        for (const Shapes::Shape& shape : Shapes::All())
            Add(std::string(shape.name), Shapes::Draw(shape));
        Icons icons;
        auto json = Files::Read("build/icons/icons.json");
        // The file is made by the content build and may be missing. An icon that gives no drawing
        // is left out below.
        if (json)
            icons.Read({reinterpret_cast<const char*>(json->data()), json->size()});
        for (std::string name :
             {"cog", "exit-door", "film-strip", "two-coins", "silver-bullet", "candle-flame", "holy-water", "padlock",
              "cancel", "pause-button", "crown-coin", "stopwatch", "check-mark"})
            if (auto drawing = icons.Draw(name, 128))
                Add("icon:" + name, *drawing);
        packer.Pack();
        for (const Drawing& sheet : packer.Sheets())
            textures.push_back(Texture::FromPixels(sheet.width, sheet.height, sheet.pixels));
        for (auto& [name, number] : numbers) {
            auto& place = packer.PlaceOf(number);
            auto* sprite = new Sprite;
            sprite->SetTexture(textures[static_cast<size_t>(place.sheet)]);
            sprite->SetRect(place.rect);
            sprite->SetBorder(borders[name]);
            sprites[name].reset(sprite);
        }
    }
    // An unknown name adds an empty entry and returns null, which is also what a left-out icon
    // gives.
    Sprite* operator[](const std::string& name) { return sprites[name].get(); }

private:
    void Add(const std::string& name, Drawing drawing) {
        // The border has to be read before the drawing is moved into the packer.
        borders[name] = drawing.border;
        numbers[name] = packer.Add(std::move(drawing));
    }
    SheetPacker packer;
    std::map<std::string, int> numbers;
    std::map<std::string, Vec4> borders;
    std::map<std::string, std::unique_ptr<Sprite>> sprites;
    std::vector<Texture*> textures;
};
// The name must be one that ParseColor knows, as its result is dereferenced.
Color Named(std::string_view name) { return *ContentFiller::ParseColor(name); }
} // namespace

static void Draw(Size screen, const std::string& file) {
    Window::Open(WindowKind::Offscreen);
    TestCanvas stage(screen);
    // Owns the sprites that the images refer to, so it has to last until the picture is saved. It
    // is made after the window is open because it creates textures.
    Sprites sprites;
    auto image = [&](std::string name, Vec2 place, Vec2 size, Transform* parent,
                     Color color = Color::white) -> Transform& {
        Image& made = stage.Add<Image>(place, size, parent);
        made.SetSprite(sprites[name]);
        // A sliced image stretches only between its borders, so one small shape fits buttons and
        // rows of any size with its corners intact. Icons have no such borders to keep and are
        // scaled as a whole.
        if (!name.starts_with("icon:"))
            made.SetKind(ImageKind::Sliced);
        made.SetColor(color);
        return made.GetTransform();
    };
    auto text = [&](std::string_view words, Font* font, float size, Vec2 place, Vec2 box, Transform* parent,
                    Color color, Align align) -> Text& {
        Text& made = stage.Add<Text>(place, box, parent);
        made.SetFont(font);
        made.SetFontSize(size);
        made.SetAlignment(align);
        made.SetColor(color);
        made.SetText(words);
        return made;
    };
    image("white", {0, 0}, {1080, 3000}, nullptr, {0.1f, 0.1f, 0.12f, 1});
    Transform& sheet = image("sheet", {0, 0}, {968, 1416}, nullptr);
    // 708 is half of the sheet's height of 1416, which centres the plate on the sheet's edge.
    Transform& plate = image("nameplate", {0, 708}, {500, 112}, &sheet);
    text("The vestry", stage.Titles(), 60, {0, 0}, {460, 90}, &plate, Named("chalk"), Align::Center);
    auto heading = [&](std::string_view words, float y) {
        text(words, stage.Bold(), 36, {-228, y}, {400, 50}, &sheet, Named("soft"), Align::Left);
    };
    heading("Buttons", 575);
    auto button = [&](std::string shape, std::string icon, std::string_view words, float x, float y, Color color) {
        Transform& face = image(shape, {x, y}, {424, 148}, &sheet);
        face.GetObject().Add<Button>();
        Text& label =
            text(words, stage.Bold(), 44, {icon.empty() ? 0.0f : 40.0f, 6}, {400, 70}, &face, color, Align::Center);
        // The icon follows the width of the words, so the label has to be made first. For a label
        // 200 wide around x = 40, the words begin at -60 and the icon is centred 50 before that,
        // at -110. Being 64 wide, it ends at -78, which leaves a gap of 18.
        if (!icon.empty())
            image("icon:" + icon, {40 - label.PreferredWidth() / 2 - 50, 6}, {64, 64}, &face, color);
    };
    button("main", "", "Begin the hunt", -220, 450, Named("ink"));
    button("plain", "cog", "Settings", 220, 450, Named("chalk"));
    button("danger", "exit-door", "Leave", -220, 278, Named("chalk"));
    button("free", "film-strip", "Watch", 220, 278, Named("chalk"));
    button("gold", "two-coins", "30", -220, 106, Named("candle"));
    button("off", "", "Not yet", 220, 106, Named("chalk"));
    heading("Rows", -20);
    auto row = [&](std::string icon, std::string_view name, std::string_view what, std::string_view value, float y) {
        Transform& ground = image("row", {0, y}, {856, 164}, &sheet);
        Transform& socket = image("socket", {-346, 0}, {132, 132}, &ground);
        image("icon:" + icon, {}, {104, 104}, &socket, Named("candle"));
        text(name, stage.Titles(), 44, {80, 32}, {660, 60}, &ground, Named("ink"), Align::Left);
        text(what, stage.Letters(), 36, {80, -28}, {660, 60}, &ground, Named("soft"), Align::Left);
        text(value, stage.Bold(), 52, {300, 0}, {200, 80}, &ground, Named("moss-deep"), Align::Right);
    };
    // The rows are 180 apart and 164 high, which leaves 16 between them.
    row("silver-bullet", "Silver rounds", "Shots pierce one more enemy", "+1", -134);
    row("candle-flame", "Votive flame", "Burns what stands near you", "+10%", -314);
    row("holy-water", "Holy water", "Heals at the end of a room", "+4", -494);
    float x = -400;
    for (std::string name : {"cell", "cell-rare", "cell-epic", "cell-legendary", "medal-112", "close"}) {
        // The sizes differ, but the step of 165 is the same for all. It has to exceed the widest
        // one, 160, or neighbours would overlap.
        float side = name.starts_with("cell") ? 160 : name == "close" ? 120 : 112;
        image(name, {x, -790}, {side, side}, nullptr);
        x += 165;
    }
    x = -480;
    for (std::string name : {"badge", "info", "plus", "dot", "knob-on", "knob-off", "checkbox"}) {
        // Reads the sprite without a check for null, so only names of existing shapes may be
        // listed. The width serves as the height, too, and anything narrower than 20 is enlarged
        // to 20.
        float side = sprites[name]->GetRect().width;
        image(name, {x, 850}, {std::max(side, 20.0f), std::max(side, 20.0f)}, nullptr);
        x += 100;
    }
    // Puts Devanagari, Hangul, Japanese and Chinese characters into one line, all through the same
    // font object.
    text("नमस्ते शिकारी 안녕 사냥꾼 狩りの時間 狩猎时间", stage.Letters(), 40, {0, -900}, {1000, 60}, nullptr,
         Named("chalk"), Align::Center);
    text("620 / 1 000", stage.Bold(), 36, {380, 850}, {300, 60}, nullptr, Named("chalk"), Align::Center)
        .SetUnderlay(Named("night"));
    stage.world.Step();
    stage.world.Step();
    // Has to happen before the window is closed, as the picture is taken from what was rendered in
    // it.
    EXPECT_TRUE(Render::SavePicture(file));
    Window::Close();
}

TEST(Kinds, Picture) {
    // Both sizes have the same proportions, the second being a third of the first, so the layout
    // can be compared directly.
    Draw({1080, 1920}, "/tmp/kinds-1080.png");
    Draw({360, 640}, "/tmp/kinds-360.png");
}

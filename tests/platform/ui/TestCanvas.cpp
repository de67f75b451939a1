/*
 * Builds the smallest scene in which user interface can be placed and touched: a screen size, a
 * receiver of pointers and a canvas with a raycaster. It also loads fonts for the tests from the
 * system's font folder when they are first asked for.
 */
#include "tests/platform/ui/TestCanvas.h"
#include "platform/device/Screen.h"
#include "platform/storage/Files.h"
#include "platform/ui/PointerInput.h"
#include "platform/ui/PointerRaycaster.h"

TestCanvas::TestCanvas(Size screen) {
    Screen::SetSize(screen);
    SceneObject::Create("Pointers").Add<PointerInput>();
    SceneObject& object = SceneObject::Create("Canvas");
    object.Add<RectTransform>();
    canvas = object.Add<Canvas>();
    object.Add<PointerRaycaster>();
}
// The screen size is global and would otherwise remain for the next test.
TestCanvas::~TestCanvas() { Screen::SetSize({}); }

// Without a parent, the new object is placed on the canvas itself.
RectTransform& TestCanvas::Place(std::string_view name, Vec2 position, Vec2 size, Transform* parent) {
    SceneObject& object = SceneObject::Create(name, parent ? parent : &canvas->GetTransform());
    RectTransform& rect = *object.Add<RectTransform>();
    rect.SetSize(size);
    rect.SetAnchoredPosition(position);
    return rect;
}

Font* TestCanvas::LoadFont(const std::string& file, int face) {
    auto bytes = Files::Read("/usr/share/fonts/" + file);
    Require(bytes.has_value(), "The game's fonts are installed");
    // The list owns the font, and callers get a plain pointer to it.
    fonts.push_back(Font::FromBytes(file, std::move(*bytes), face));
    return fonts.back().get();
}

// The weight becomes part of both file names, so it has to be spelled as there. The fallbacks
// supply characters that the main font lacks.
Font* TestCanvas::Complete(const std::string& file, std::string_view weight) {
    Font* font = LoadFont(file);
    font->SetFallbacks({LoadFont("truetype/noto/NotoSansDevanagari-" + std::string(weight) + ".ttf"),
                        LoadFont("opentype/noto/NotoSansCJK-" + std::string(weight) + ".ttc")});
    return font;
}

Font* TestCanvas::Regular() {
    if (!regular)
        regular = Complete("truetype/roboto/unhinted/RobotoCondensed-Regular.ttf", "Regular");
    return regular.Get();
}
Font* TestCanvas::Bold() {
    if (!bold)
        bold = Complete("truetype/roboto/unhinted/RobotoCondensed-Bold.ttf", "Bold");
    return bold.Get();
}
Font* TestCanvas::Titles() {
    if (!titles) {
        titles = Complete("truetype/vollkorn/Vollkorn-Bold.ttf", "Bold");
        // Asks for digits of equal height. Set only once, when the font is loaded.
        titles->SetFeatures({"lnum"});
    }
    return titles.Get();
}

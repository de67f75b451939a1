#pragma once
#include "platform/ui/Canvas.h"
#include "platform/ui/Font.h"
#include "platform/ui/RectTransform.h"
#include "tests/TestWorld.h"

// A canvas that takes pointers, in a world of its own, with the fonts of this machine.
class TestCanvas {
public:
    explicit TestCanvas(Size screen = {1080, 1920});
    ~TestCanvas();

    // An element that hangs on its parent's centre. Without a parent it stands on the canvas.
    RectTransform& Place(std::string_view name, Vec2 place, Vec2 size, Transform* parent = nullptr);
    template <class T> T& Add(Vec2 place, Vec2 size, Transform* parent = nullptr) {
        return *Place(TypeOf<T>().Name(), place, size, parent).GetObject().template Add<T>();
    }

    Font* LoadFont(const std::string& file, int face = 0);
    Font* Letters(); // for sentences, in all fifteen languages
    Font* Bold();
    Font* Titles();

    TestWorld world;
    Canvas* canvas;

private:
    std::vector<std::unique_ptr<Font>> fonts;
    Font* Complete(const std::string& file, std::string_view weight);
    Ref<Font> letters, bold, titles;
};

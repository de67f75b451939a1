#pragma once
#include "platform/ui/Canvas.h"
#include "platform/ui/Font.h"
#include "platform/ui/Graphic.h"
#include "platform/ui/RectTransform.h"
#include "tests/TestWorld.h"

// A world with a canvas that receives pointers, and the installed fonts.
class TestCanvas {
public:
    explicit TestCanvas(Size screen = {1080, 1920});
    ~TestCanvas();

    // Creates an element at this position relative to its parent's centre. Default parent: the canvas.
    RectTransform& Place(std::string_view name, Vec2 position, Vec2 size, Transform* parent = nullptr);
    // Graphics receive pointers.
    template <class T> T& Add(Vec2 position, Vec2 size, Transform* parent = nullptr) {
        T& element = *Place(TypeOf<T>().Name(), position, size, parent).GetObject().template Add<T>();
        if constexpr (std::is_base_of_v<Graphic, T>)
            element.SetCatchesPointer(true);
        return element;
    }

    Font* LoadFont(const std::string& file, int face = 0);
    Font* Regular(); // contains all fifteen languages
    Font* Bold();
    Font* Titles();

    TestWorld world;
    Canvas* canvas;

private:
    std::vector<std::unique_ptr<Font>> fonts;
    Font* Complete(const std::string& file, std::string_view weight);
    Ref<Font> regular, bold, titles;
};

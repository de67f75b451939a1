/*
 * Measures how long the interface of a fight takes to draw, once standing still and once with
 * values that change in each frame. Both benchmarks build the same Hud from packed pieces, which
 * runs forty changes before the measurement starts. The first then repeats only Draw, the second
 * Change, which sets values, lays out and draws; the difference between the two is the price of
 * the changes.
 */
#include "bench/Measure.h"
#include "platform/content/Content.h"
#include "platform/render/Painter.h"
#include "platform/scene/App.h"
#include "platform/text/Text.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasTree.h"
#include "platform/ui/Layout.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"

// Interface of a large fight: counters, forty health bars, damage numbers.
class Hud {
public:
    Hud() {
        App::Reset();
        SceneObject& canvas = SceneObject::Create("Canvas");
        canvas.Add<RectTransform>();
        canvas.Add<Canvas>();
        // Places copy i in a grid of eight columns. The division i / 8 drops the remainder on
        // purpose: copy 41 is in column 1 and row 5, at -360 and -350.
        auto add = [&](const char* path, int i) -> SceneObject& {
            auto* copy = Instantiate(Content::Load<SceneObject>(path), &canvas.GetTransform());
            auto column = static_cast<float>(i % 8) * 120 - 480, row = static_cast<float>(i / 8) * 90 - 800;
            RectTransform::Of(&copy->GetTransform())->SetAnchoredPosition({column, row});
            return *copy;
        };
        for (int i = 0; i < 40; i++)
            bars.push_back(add("ui/pieces/bar", i).Get<Slider>());
        // The offsets 40 here and 80 below continue the grid after the bars, so that no two pieces
        // share a cell.
        for (int i = 0; i < 40; i++)
            numbers.push_back(add("ui/pieces/counter", i + 40).GetTransform().Find("Number")->Get<Text>());
        for (int i = 0; i < 20; i++)
            add("ui/buttons/plain", i + 80);
        for (int frame = 0; frame < 40; frame++)
            Change();
    }
    ~Hud() { App::Reset(); }

    void Draw() {
        // Begin has to precede Paint, as it starts a new picture of this size.
        Painter::Instance().Begin({1080, 1920});
        CanvasTree::Paint(Painter::Instance());
    }
    // Changes all bars and half of the numbers.
    void Change() {
        frame++;
        // The index runs over the bars but is also used for the numbers, so there must be at least
        // as many numbers as bars. In frame 20, bar 5 gets 145 % 100 = 45, which is 0.45.
        for (size_t i = 0; i < bars.size(); i++) {
            bars[i]->SetValue(static_cast<float>((frame * 7 + static_cast<int>(i)) % 100) / 100);
            if (i % 2) {
                text.assign("0000");
                // Writes the digits from right to left: frame 12 and number 3 give 12 * 13 + 3 =
                // 159, shown as "0159". Digits beyond the fourth are dropped.
                for (size_t digit = 0, left = static_cast<size_t>(frame) * 13 + i; digit < 4; digit++, left /= 10)
                    text[3 - digit] = static_cast<char>('0' + left % 10);
                numbers[i]->SetText(text);
            }
        }
        // Layout comes before drawing, so that the new texts are painted in their new places.
        Layout::Step();
        Draw();
    }

private:
    std::vector<Slider*> bars;
    std::vector<Text*> numbers;
    std::string text;
    int frame = 0;
};

static void DrawStillHud(benchmark::State& state) {
    Hud hud;
    Measure(state, [&] { hud.Draw(); });
}
BENCHMARK(DrawStillHud)->Unit(benchmark::kMicrosecond);

static void DrawChangingHud(benchmark::State& state) {
    Hud hud;
    Measure(state, [&] { hud.Change(); });
}
BENCHMARK(DrawChangingHud)->Unit(benchmark::kMicrosecond);

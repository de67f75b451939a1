/*
 * Times FrameRenderer::DrawFrame for a crowded fight in an offscreen window. The scene is placed
 * with a fixed random seed and then runs for 120 frames; the driver is silenced early in that run,
 * so that the result shows the renderer's own work. A measured iteration moves the shots, poses
 * the figures, changes the overlay and steps the App, but only the drawing goes into the time that
 * is held against the limit.
 */
#include "bench/Driver.h"
#include "bench/Measure.h"
#include "platform/content/Content.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/render/Camera.h"
#include "platform/render/Figure.h"
#include "platform/render/FrameRenderer.h"
#include "platform/render/Light.h"
#include "platform/render/Particles.h"
#include "platform/render/Render.h"
#include "platform/render/Scenery.h"
#include "platform/render/Trail.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Font.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

namespace {

// Creates an object at a position, adds a T and fills its fields from JSON. FieldsChanged has to
// come last, so that the component reacts to the filled values and not to its defaults.
template <class T> T& Put(const char* name, Vec3 at, const std::string& fields = "{}") {
    SceneObject& object = SceneObject::Create(name);
    object.GetTransform().SetPosition(at);
    T* component = object.Add<T>();
    Json::FillRecord(TypeOf<T>(), component, fields, nullptr);
    FieldsChanged(*component);
    return *component;
}

// Braces are evaluated from left to right, so x is always drawn before z. Swapping them or adding
// a draw changes the whole scene for a given seed.
Vec3 Somewhere(float height = 0) { return {Random::Range(-10.0f, 10.0f), height, Random::Range(2.0f, 38.0f)}; }

// Interface of a fight: a health bar for each fighter, and damage numbers.
struct Overlay {
    static constexpr int fighters = 40, numbers = 60;

    Overlay() {
        SceneObject& root = SceneObject::Create("Canvas");
        canvas = root.Add<RectTransform>();
        root.Add<Canvas>();
        auto* font = Content::Load<Font>("fonts/bold");
        // Only the second image of a pair is kept, since the first never changes.
        for (int i = 0; i < fighters; i++) {
            Hang<Image>({96, 16});
            fills.push_back(&Hang<Image>({92, 12}));
        }
        for (int i = 0; i < numbers; i++) {
            texts.push_back(&Hang<Text>({200, 60}));
            texts.back()->SetFont(font);
        }
    }
    void Change(int frame) {
        // Bar i shows (frame + i) % 50 fiftieths, so all bars change in each frame. In frame 60,
        // bar 5 gets 65 % 50 = 15, which is 0.3.
        for (size_t i = 0; i < fills.size(); i++)
            fills[i]->SetFill(static_cast<float>((frame + static_cast<int>(i)) % 50) / 50);
        // Frame 61 writes 161 into text 1. The number stays between 100 and 189, so the length of
        // the text never varies.
        texts[static_cast<size_t>(frame % numbers)]->SetText(ToText(100 + frame % 90)); // one change per frame
    }

private:
    // Scatters the parts over the screen without random numbers: part 10 lands at 970 % 900 - 450
    // = -380 and 610 % 1700 - 850 = -240. Needs `canvas`, so the constructor sets that first.
    template <class T> T& Hang(Vec2 size) {
        SceneObject& object = SceneObject::Create("Part", canvas);
        auto* rect = object.Add<RectTransform>();
        rect->SetAnchoredPosition(
            {static_cast<float>(next * 97 % 900) - 450, static_cast<float>(next * 61 % 1700) - 850});
        rect->SetSize(size);
        next++;
        return *object.Add<T>();
    }
    RectTransform* canvas = nullptr;
    std::vector<Image*> fills;
    std::vector<Text*> texts;
    int next = 0;
};

} // namespace

// Limit: half a millisecond for a room with 40 figures and their health bars, 300 shots with trails, particles and
// damage numbers.
static void SubmitBattleFrame(benchmark::State& state) {
    App::Reset();
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no window available");
    // The same places in each run, so that results can be compared.
    Random::Seed(7);
    auto& camera = Put<Camera>("Camera", {0, 79, -25.5f}, R"({"near":5,"vignette":0.6})");
    camera.GetTransform().SetEuler({60, 0, 0});
    Put<Scenery>("Room", {}, R"({"hasThings":true,"isOpen":true})");
    const char* kinds[] = {"ZombieNormal", "CutterShotgun", "ZombieRat",       "ZombiePlantAim",
                           "CutterSniper", "ZombieBat",     "ZombieExplosion", "CutterHeavy"};
    std::vector<Figure*> figures;
    for (int i = 0; i < 40; i++)
        figures.push_back(&Put<Figure>("Enemy", Somewhere(), std::string(R"({"recipe":")") + kinds[i % 8] + "\"}"));
    std::vector<Transform*> shots;
    // Odd shots are the hero's, even ones the enemies': 150 of each. All carry a light and a
    // trail, which makes them the heaviest part of the scene.
    for (int i = 0; i < 300; i++) {
        bool isHero = i % 2;
        auto& shot =
            Put<Figure>("Shot", Somewhere(1.2f),
                        isHero ? R"({"recipe":"ShotHero","lifts":false})" : R"({"recipe":"ShotEnemy","lifts":false})");
        auto* light = shot.GetObject().Add<Light>();
        light->SetRange(1.7f);
        light->SetGlow(2);
        shot.GetObject().Add<Trail>()->SetTime(0.15f);
        shots.push_back(&shot.GetTransform());
    }
    for (int i = 0; i < 8; i++)
        Put<Particles>("Sparks", Somewhere(1), R"({"rate":100,"loops":true})");
    Overlay overlay;
    int frame = 0;
    // Moves everything by one frame. A shot's heading turns by 6 per frame and differs by 37 from
    // its neighbour's, so the shots fly separate curves instead of leaving the room in a straight
    // line.
    auto fly = [&] {
        frame++;
        for (size_t i = 0; i < shots.size(); i++)
            shots[i]->SetPosition(shots[i]->Position() +
                                  RotateY({0, 0, 0.3f}, static_cast<float>(static_cast<int>(i) * 37 + frame * 6)));
        for (Figure* figure : figures)
            figure->Pose("step1");
        overlay.Change(frame);
    };
    // Gives the driver back its functions. It is set in the second round of the loop below; the
    // loop must run at least that far, since calling an empty std::function throws.
    std::function<void()> letItDraw;
    // Two seconds of play. A trail of 0.15 seconds needs 9 frames to reach its full length.
    for (int i = 0; i < 120; i++) {
        fly();
        App::Step(1 / 60.0f);
        if (i == 1) // everything has been uploaded
            letItDraw = SilenceDriver();
    }
    // Keeps the time of DrawFrame apart from the loop's own time, which also contains fly and
    // App::Step.
    BestTime drawing;
    for (auto _ : state) {
        fly();
        App::Step(1 / 60.0f);
        drawing.Time(FrameRenderer::DrawFrame);
    }
    // Must come before the window closes, so that the clean-up reaches the real driver.
    letItDraw();
    TimeAtMost(state, "ms", drawing, 0.5);
    App::Reset();
    Window::Close();
}
BENCHMARK(SubmitBattleFrame)->Unit(benchmark::kMicrosecond)->Iterations(100);

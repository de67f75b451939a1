#include "app/settings/CSettings.h"
#include "bench/Measure.h"
#include "hud/effects/CIngameCamera.h"
#include "hud/effects/CPostProcessController.h"
#include "platform/content/Content.h"
#include "platform/device/Screen.h"
#include "platform/device/Window.h"
#include "platform/render/Camera.h"
#include "platform/render/Figure.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Scenery.h"
#include "platform/scene/App.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Json.h"
#include <epoxy/gl.h>

namespace {
// Of all threads: the driver draws on several.
double MillisecondsOfAll() {
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

void PutRoom() {
    SceneObject& room = SceneObject::Create("Room");
    auto* scenery = room.Add<Scenery>();
    Json::FillRecord(TypeOf<Scenery>(), scenery, R"({"hasThings":true,"isOpen":true})", nullptr);
    FieldsChanged(*scenery);
}

template <class F> double Frames(int count, F draw) {
    double begin = MillisecondsOfAll();
    for (int i = 0; i < count; i++)
        draw();
    glFinish();
    return MillisecondsOfAll() - begin;
}
} // namespace

// A run's picture with its glow and its mood, against the same room put on the screen as it is. At most 1.05 times at
// Low, 1.15 at Medium, 1.2 above.
static void FinishThePicture(benchmark::State& state) {
    App::Reset();
    Screen::SetSize({1080, 1920});
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no picture here");
    PutRoom();
    auto& root = *Instantiate(Content::Load<Transform>("battle/camera"));
    root.SetPosition({0, 0, 8});
    auto& controller = *root.InChildren<CPostProcessController>();
    auto& screen = *root.InChildren<CIngameCamera>()->Get<Camera>();
    Camera& camera = *controller.Get<Camera>();
    controller.Init();
    CSettings::Global().SetQuality(static_cast<EQuality>(state.range(0)));
    CSettings::Global().Apply();
    Material plain("Hidden/Custom/Debug");

    auto finished = [&] { App::Step(1 / 60.0f); };
    auto asItIs = [&] {
        camera.Draw();
        CPostProcessController::Blit(controller.InputRenderTexture(), nullptr, plain, 0, true);
        App::Step(1 / 60.0f);
    };
    auto finish = [&](bool on) {
        controller.SetActive(on);
        screen.SetEnabled(on);
    };
    finish(true);
    Frames(5, finished);
    double with = 0, without = 0;
    for (auto _ : state) {
        finish(true);
        with += Frames(5, finished);
        finish(false);
        without += Frames(5, asItIs);
    }
    constexpr double most[] = {0, 1.05, 1.15, 1.2, 1.2};
    AtMost(state, "times as it is", with / without, most[state.range(0)]);
    App::Reset();
    Window::Close();
}
BENCHMARK(FinishThePicture)->DenseRange(1, 4)->Iterations(12)->Unit(benchmark::kMillisecond);

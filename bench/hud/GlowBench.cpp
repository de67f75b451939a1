/*
 * Measures what post-processing adds to a frame, with a room drawn in an offscreen window. The
 * benchmark's argument selects the quality; then batches of frames with the effects alternate with
 * batches that copy the camera's picture directly. The ratio of the best times is held against a
 * limit for that quality. The app is reset before and after, as scene and settings are global.
 */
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
// The values are written straight into the fields, so FieldsChanged has to follow for the
// component to act on them.
void PutRoom() {
    SceneObject& room = SceneObject::Create("Room");
    auto* scenery = room.Add<Scenery>();
    Json::FillRecord(TypeOf<Scenery>(), scenery, R"({"hasThings":true,"isOpen":true})", nullptr);
    FieldsChanged(*scenery);
}

// OpenGL queues its commands. Without glFinish the clock would stop before the graphics card has
// drawn the frames.
template <class F> void Frames(F draw) {
    for (int i = 0; i < 2; i++)
        draw();
    glFinish();
}
} // namespace

// Compares a finished frame (bloom, colour grade) with the same room without post-processing. Limit: 1.2 times at Low,
// 1.25 at higher qualities.
static void PostProcessing(benchmark::State& state) {
    App::Reset();
    Screen::SetSize({1080, 1920});
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no window available");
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
    // With the controller off, the camera is drawn by hand and its picture copied with a plain
    // material. App::Step runs here too, so the rest of a frame weighs on both sides of the ratio.
    auto asItIs = [&] {
        camera.Draw();
        CPostProcessController::Blit(controller.InputRenderTexture(), nullptr, plain, 0, true);
        App::Step(1 / 60.0f);
    };
    auto finish = [&](bool on) {
        controller.SetActive(on);
        screen.SetEnabled(on);
    };
    // Two frames outside the clock, so that work done just once at the first drawing isn't charged
    // to the effects.
    finish(true);
    Frames(finished);
    BestTime with, without;
    // Both ways take turns within each iteration, so a slow phase of the machine hits both.
    for (auto _ : state) {
        finish(true);
        with.TimeOfAll([&] { Frames(finished); });
        finish(false);
        without.TimeOfAll([&] { Frames(asItIs); });
    }
    // Indexed by quality. The benchmark starts at 1, so the zero in front merely keeps the places.
    constexpr double most[] = {0, 1.2, 1.25, 1.25, 1.25};
    AtMost(state, "times as it is", with / without, most[state.range(0)]);
    App::Reset();
    Window::Close();
}
// A wider range needs more entries in the table of limits.
BENCHMARK(PostProcessing)->DenseRange(1, 4)->Iterations(8)->Unit(benchmark::kMillisecond);

/*
 * Measures the processor's share of drawing a crowded fight with Picture::DrawFrame. The scene is
 * built from a fixed seed and runs for half a second with the real driver, after which the heavy
 * driver calls are replaced with empty ones. The measured work poses the figures and draws the
 * picture, without App::Step, so the shots and particles stay as the last step left them.
 */
#include "bench/Measure.h"
#include "platform/device/Window.h"
#include "platform/maths/Random.h"
#include "platform/render/Camera.h"
#include "platform/render/Figure.h"
#include "platform/render/Light.h"
#include "platform/render/Particles.h"
#include "platform/render/Picture.h"
#include "platform/render/Render.h"
#include "platform/render/Scenery.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Json.h"
#include <epoxy/gl.h>

namespace {

// Fills the new component from JSON before FieldsChanged tells it so. The default "{}" names no
// fields.
template <class T> T& Put(const char* name, Vec3 at, const std::string& fields = "{}") {
    SceneObject& object = SceneObject::Create(name);
    object.GetTransform().SetPosition(at);
    T* component = object.Add<T>();
    Json::FillRecord(TypeOf<T>(), component, fields, nullptr);
    FieldsChanged(*component);
    return *component;
}

Vec3 Somewhere(float height = 0) { return {Random::Range(-10.0f, 10.0f), height, Random::Range(2.0f, 38.0f)}; }

// Stands in for a full interface: 400 rectangles of 40 by 60, twenty to a row. Number 45 is at x =
// 250 and y = 180.
void PaintInterface(Painter& painter) {
    for (int i = 0; i < 400; i++) {
        float x = static_cast<float>(i % 20) * 50, y = static_cast<float>(i / 20) * 90;
        PaintVertex corners[] = {
            {{x, y}, {}, {}, {}}, {{x, y + 60}, {}, {}, {}}, {{x + 40, y + 60}, {}, {}, {}}, {{x + 40, y}, {}, {}, {}}};
        // Two triangles that share the diagonal from corner 0 to corner 2. The indices count from
        // this rectangle's own first corner.
        const uint32_t indices[] = {0, 1, 2, 0, 2, 3};
        painter.Paint({}, corners, indices);
    }
}

// What the driver does with all this is its own affair: from now on it draws nothing.
void SilenceDriver() {
    // libepoxy calls each OpenGL function through a global pointer, so an assignment reaches all
    // callers in the process. The lambdas must capture nothing to convert to such pointers, and
    // their parameters must match the function's signature.
    epoxy_glDrawElements = [](GLenum, GLsizei, GLenum, const void*) {};
    epoxy_glDrawElementsInstanced = [](GLenum, GLsizei, GLenum, const void*, GLsizei) {};
    epoxy_glClear = [](GLbitfield) {};
    epoxy_glBlitFramebuffer = [](GLint, GLint, GLint, GLint, GLint, GLint, GLint, GLint, GLbitfield, GLenum) {};
    // Uploads into existing buffers and textures are dropped as well, so whatever needs real data
    // must be uploaded before this runs.
    epoxy_glBufferSubData = [](GLenum, GLintptr, GLsizeiptr, const void*) {};
    epoxy_glTexSubImage2D = [](GLenum, GLint, GLint, GLint, GLsizei, GLsizei, GLenum, GLenum, const void*) {};
}

} // namespace

// A dressed room, 40 figures, 300 shots, particles and a full interface: under two milliseconds.
static void SubmitBattlePicture(benchmark::State& state) {
    App::Reset();
    if (!Window::Open(WindowKind::Offscreen))
        return state.SkipWithError("no picture here");
    // Has to precede the first call of Somewhere, so that figures, shots and particles stand in
    // the same places in each run.
    Random::Seed(7);
    auto& camera = Put<Camera>("Camera", {0, 79, -25.5f}, R"({"near":5,"vignette":0.6})");
    camera.GetTransform().SetEuler({60, 0, 0});
    Put<Scenery>("Room", {}, R"({"hasThings":true,"isOpen":true})");
    const char* kinds[] = {"ZombieNormal", "CutterShotgun", "ZombieRat",       "ZombiePlantAim",
                           "CutterSniper", "ZombieBat",     "ZombieExplosion", "CutterHeavy"};
    std::vector<Figure*> figures;
    for (int i = 0; i < 40; i++)
        figures.push_back(&Put<Figure>("Enemy", Somewhere(), std::string(R"({"recipe":")") + kinds[i % 8] + "\"}"));
    // Shots alternate between the enemies' and the hero's recipe. All 300 have a light of their
    // own, so the renderer has many lights to handle.
    for (int i = 0; i < 300; i++) {
        bool isHero = i % 2;
        auto& shot =
            Put<Figure>("Shot", Somewhere(1.2f),
                        isHero ? R"({"recipe":"ShotHero","lifts":false})" : R"({"recipe":"ShotEnemy","lifts":false})");
        auto* light = shot.GetObject().Add<Light>();
        light->SetRange(1.7f);
        light->SetGlow(2);
    }
    for (int i = 0; i < 8; i++)
        Put<Particles>("Sparks", Somewhere(1), R"({"rate":100,"loops":true})");
    // From here on, the interface is painted with each picture, in the warm-up as well as in the
    // measurement.
    Render::SetInterface(PaintInterface);
    for (Figure* figure : figures)
        figure->Pose("step1");
    // Must run before SilenceDriver, while uploads still reach the driver.
    for (int i = 0; i < 30; i++)
        App::Step(1 / 60.0f);
    SilenceDriver();

    // Posing belongs to the measured work, as moving figures need a new pose in each frame.
    Measure(state, [&] {
        for (Figure* figure : figures)
            figure->Pose("step1");
        Picture::DrawFrame();
    });
    // Takes the painting function out again, so that it isn't called for later scenes.
    Render::SetInterface({});
    App::Reset();
    Window::Close();
}
BENCHMARK(SubmitBattlePicture)->Unit(benchmark::kMicrosecond);

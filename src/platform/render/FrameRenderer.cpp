/*
 * Draws a frame in two layers, the cameras' view and the interface above it, into a screen image
 * that is then copied to the window. DrawFrame decides whether the view must be redrawn; otherwise
 * it repairs only the parts where the interface changed, and rests if there are none. For a
 * camera, Gather fills the draw list and DrawGathered paints it. Both use the one list in State,
 * so a camera must be painted before the next is gathered. A null target in State stands for the
 * screen image.
 */
#include "platform/render/FrameRenderer.h"
#include "platform/device/Screen.h"
#include "platform/render/Camera.h"
#include "platform/render/DebugLines.h"
#include "platform/render/Light.h"
#include "platform/render/LitFloor.h"
#include "platform/render/Render.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/RenderWorld.h"
#include "platform/render/Renderer.h"
#include "platform/render/RoomLightMap.h"
#include "platform/render/gl/RenderHash.h"
#include "platform/render/gl/WorldPainter.h"
#include "platform/scene/Frame.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

namespace {

// State of what the cameras show below the interface. Paused: a menu has stopped the game, so the view is redrawn only
// after something was drawn into a texture.
enum class View : uint8_t { None, Paused, Live };

struct State {
    Ref<RenderTexture> screen, target;
    Ref<RenderTexture> savedView; // copy of the paused view without the interface
    View view = View::None;       // in the last frame
    int shownContext = 0;         // window context of the last shown frame; 0: none
    int drawCount = 0;            // RenderTexture::drawCount at the last frame
    double lastFullDraw = 0;      // time
    DrawList list;
    WorldPainter painter;
};
State& GetState() {
    // Never deleted, so no destructor touches its textures and painter while the program exits.
    static auto& state = *new State;
    return state;
}

CameraView ViewOf(const Camera& camera) {
    const Transform& transform = camera.GetTransform();
    CameraView view{transform.Position(),
                    transform.Right(),
                    transform.Up(),
                    transform.Forward(),
                    camera.Projection() * camera.View(),
                    camera.Sees(),
                    {},
                    camera.CullsHidden()};
    const float* m = view.toClip.m;
    // Left, right, bottom, top, near: the last row of the matrix plus or minus another one.
    constexpr std::pair<int, float> sides[] = {{0, 1}, {0, -1}, {1, 1}, {1, -1}, {2, 1}};
    // A point is inside if -w <= x <= w, and likewise for y, so each side is the last row plus or
    // minus another. With an identity matrix the left plane is (1, 0, 0, 1): x = -0.5 gives 0.5,
    // inside, and x = -2 gives -1, outside.
    for (size_t i = 0; i < 5; i++) {
        auto [row, sign] = sides[i];
        Vec4 plane{m[3] + sign * m[row], m[7] + sign * m[4 + row], m[11] + sign * m[8 + row],
                   m[15] + sign * m[12 + row]};
        float length = Length(Vec3{plane.x, plane.y, plane.z});
        // Scaled to unit length, the plane yields distances in world units. A degenerate plane
        // becomes one that has every point inside, so it hides nothing.
        view.planes[i] = length > 0 ? plane * (1 / length) : Vec4{0, 0, 0, 1};
    }
    return view;
}

// Multisampling takes most of a software driver's time.
int ScreenSamples() { return Render::Quality() <= 1 ? 1 : 4; }

RenderTexture* TakeImage(Size size, int samples, const char* name, int depthBits = 24) {
    return RenderTexture::Take(size.width, size.height, depthBits, samples, false, name);
}

void Clear(std::optional<Color> color) {
    // glClear obeys the scissor test and the write masks, so whatever the last draw left there
    // must be reset first.
    glDisable(GL_SCISSOR_TEST);
    glDepthMask(true);
    glColorMask(true, true, true, true);
    GLbitfield what = GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;
    if (color) {
        // The colour is premultiplied: red 1 with alpha 0.5 is stored as 0.5. Without a colour the
        // existing image stays, and only depth and stencil are cleared.
        glClearColor(color->r * color->a, color->g * color->a, color->b * color->a, color->a);
        what |= GL_COLOR_BUFFER_BIT;
    }
    glClear(what);
}

void Fill(const Rect& part, const Color& color) {
    // glClear ignores the viewport; only the scissor limits it to this part.
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<GLint>(part.x), static_cast<GLint>(part.y), static_cast<GLsizei>(part.width),
              static_cast<GLsizei>(part.height));
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);
}

View ViewNow() {
    auto sees = [](const Camera* camera) { return camera->Sees() != LayerMask{}; };
    auto shows = [](const Camera* camera) { return camera->HasImageReceivers(); };
    const bool isShown = std::ranges::any_of(Camera::All(), shows);
    // A camera that sees any layer keeps the view live even while time stands still. Cameras that
    // only have image receivers count as live while time passes and as paused otherwise.
    if (std::ranges::any_of(Camera::All(), sees) || (isShown && Time::Delta() > 0))
        return View::Live;
    return isShown ? View::Paused : View::None;
}

void Gather(DrawList& list, const Camera& camera) {
    // Must come first, because the layer tests here and the culling in Collect read the view from
    // the list.
    list.Begin(ViewOf(camera));
    for (Renderer* renderer : RenderWorld::Renderers())
        if (renderer->IsAlive() && list.View().sees.Has(renderer->GetObject().Layer()))
            renderer->Collect(list);
    for (const Light* light : RenderWorld::Lights())
        if (light->IsAlive() && light->Glow() > 0 && list.View().sees.Has(light->GetObject().Layer()))
            list.AddGlow(light->Position(), light->Glow(), light->GetColor(),
                         light->GlowStrength() * light->FadeFactor());
    DebugLines::Collect(list);
}

// Outlines are nearly one pixel wide at the floor, so that they stay visible on small screens.
float LineWidth(const Camera& camera, const DrawList& list, int height) {
    constexpr float usual = 0.055f, pixels = 0.9f;
    const CameraView& view = list.View();
    const LitFloor* ground = LitFloor::Of(camera);
    const float eyeHeight = view.eye.y - (ground ? ground->Floor() : 0);
    constexpr float farAway = 90; // at this distance there is no floor to measure
    // When looking almost level or upwards, from below the floor or from far away, the division
    // below would give no useful width.
    if (view.forward.y > -0.1f || eyeHeight <= 0 || eyeHeight > farAway)
        return usual;
    // Eye height divided by -forward.y is the distance to the floor along the view direction. From
    // height 10 straight down with a field of view of 60 degrees, about 11.5 units fit. At 720
    // pixels 0.9 of a pixel is 0.014, so the usual 0.055 wins; at 180 pixels it is 0.058 and the
    // line gets wider.
    float visibleHeight =
        // units that fit on the screen vertically
        2 * std::tan(camera.FieldOfView() * toRadians / 2) * eyeHeight / -view.forward.y;
    return std::max(usual, pixels * visibleHeight / static_cast<float>(std::max(height, 1)));
}

uint64_t HashOf(const DrawList& list, const Camera& camera) {
    // Whatever can change the image has to be added here, or DrawChanges would keep an outdated
    // one. The mesh version stands for changes inside the same mesh.
    RenderHash hash;
    hash.Add(Window::Context());
    hash.Add(list.View().toClip.m);
    hash.Add(camera.Background());
    hash.Add(Render::Fog());
    for (const DrawList::Volume& volume : list.volumes) {
        hash.Add(volume.mesh->Id());
        hash.Add(volume.mesh->Version());
        hash.Add(volume.look.tint);
        hash.Add(volume.look.line);
        hash.Add(volume.look.flash);
        hash.Add(volume.look.dissolved);
        hash.Add(volume.look.sunk);
        if (!WorldPainter::IsPlain(volume.material))
            hash.AddShader(Shaders::Of(*volume.material, ShaderUse::Place), volume.material, volume.values);
    }
    for (const DrawList::Soft& soft : list.softs)
        if (soft.material)
            hash.AddShader(Shaders::Of(*soft.material, ShaderUse::Soft), soft.material, soft.values);
    // Hashed as raw memory, so padding or pointers in these element types could make equal images
    // look different.
    hash.Add(std::as_bytes(std::span(list.bones)));
    hash.Add(std::as_bytes(std::span(list.corners)));
    hash.Add(std::as_bytes(std::span(list.glows)));
    for (const Light* light : RenderWorld::Lights())
        if (light->IsAlive()) {
            hash.Add(light->Position());
            hash.Add(light->GetColor());
            hash.Add(light->Strength() * light->FadeFactor());
            hash.Add(light->Range());
        }
    return hash.Sum();
}

void DrawVignette(float darkness) {
    if (darkness <= 0)
        return;
    // Created once and kept for all cameras; only the darkness is set anew.
    static auto& material = *new Material("Vignette");
    material.Set(Hash("v_darkness"), darkness);
    constexpr Color white{1, 1, 1, 1};
    const Quad whole{{{{0, 0, 0}, {0, 0}, white},
                      {{0, 1, 0}, {0, 1}, white},
                      {{1, 1, 0}, {1, 1}, white},
                      {{1, 0, 0}, {1, 0}, white}}};
    Render::DrawQuads(material, {&whole, 1});
}

// The window may have another size and aspect ratio than the screen image.
void Show(RenderTexture& screen) {
    Size size = screen.GetSize(), window = Window::PixelSize();
    Rect area = Window::FrameArea();
    screen.Handle();
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    // The scissor test would also cut off parts of the copy below.
    glDisable(GL_SCISSOR_TEST);
    glColorMask(true, true, true, true);
    // If the image doesn't fill the window, the bars beside it are cleared to black.
    if (area.width < static_cast<float>(window.width) || area.height < static_cast<float>(window.height)) {
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, screen.ResolvedFramebuffer());
    glBlitFramebuffer(0, 0, size.width, size.height, static_cast<GLint>(area.x), static_cast<GLint>(area.y),
                      static_cast<GLint>(area.Right()), static_cast<GLint>(area.Top()), GL_COLOR_BUFFER_BIT, GL_LINEAR);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

// The constant exists only for its initializer, which registers DrawFrame before the program's
// first frame.
[[maybe_unused]] const bool isRendererRegistered = (Frame::Add(Phase::Draw, FrameRenderer::DrawFrame), true);

} // namespace

RenderTexture* FrameRenderer::Screen() {
    if (!Gl::IsReady())
        return nullptr;
    Ref<RenderTexture>& screen = GetState().screen;
    // After a size change the old image is released and a new one taken. It has no content yet, so
    // shownContext 0 forces a full redraw.
    if (screen && screen->GetSize() != ::Screen::Current()) {
        screen->Release();
        screen = nullptr;
    }
    if (!screen) {
        screen = TakeImage(::Screen::Current(), 1, "Screen");
        GetState().shownContext = 0;
    }
    return screen.Get();
}

int FrameRenderer::Calls() { return Gl::calls; }

RenderTexture* FrameRenderer::Target() { return GetState().target ? GetState().target.Get() : Screen(); }

static void BindTarget(RenderTexture* target) {
    // Kept even without a window, so Target answers consistently; only the GL calls are skipped.
    GetState().target = target;
    if (!Gl::IsReady())
        return;
    RenderTexture& now = *FrameRenderer::Target();
    glBindFramebuffer(GL_FRAMEBUFFER, now.DrawFramebuffer());
    glViewport(0, 0, now.GetSize().width, now.GetSize().height);
}

void Render::SetTarget(RenderTexture* target, std::optional<Color> clear) {
    BindTarget(target);
    if (Gl::IsReady())
        Clear(clear);
}

void Render::EndTarget() { BindTarget(nullptr); }

static void DrawGathered(Camera& camera, std::string_view shader) {
    DrawList& list = GetState().list;
    WorldPainter& painter = GetState().painter;
    // A replacement shader gets a black background and neither vignette nor image receivers.
    Color background = shader.empty() ? camera.Background() : Color::black;
    WorldPainter::Scene scene{background, Render::Fog(), shader};
    RoomLightMap::Instance().Draw(camera);
    painter.Prepare(list, scene);

    RenderTexture* image = camera.Target();
    const bool hasReceivers = shader.empty() && camera.HasImageReceivers(), isForScreen = !image && !hasReceivers;
    // With alpha 0 the camera draws over the existing image. Textures are always cleared.
    const bool keepsTarget = isForScreen && background.a == 0;
    // A camera that draws over the existing image can't use a separate multisampled one: copying
    // that to the screen would replace what was there.
    const bool isAntialiased = isForScreen && !keepsTarget && ScreenSamples() > 1;
    // Receivers always get a temporary image, with the size of the camera's texture if it has one.
    // A camera with only a texture draws straight into it.
    if (hasReceivers || isAntialiased)
        image = TakeImage(image ? image->GetSize() : ::Screen::Current(), ScreenSamples(), "Camera");
    Render::SetTarget(image, keepsTarget ? std::nullopt : std::optional(background));
    // Needs the height of the target, so it must follow SetTarget.
    scene.lineWidth = LineWidth(camera, list, FrameRenderer::Target()->GetSize().height);
    painter.Draw(list, scene);
    FrameRenderer::Target()->EndDepth();
    // The finished image goes to the screen image and is released. The target is reset at once, so
    // that Target no longer returns the released image and the vignette below applies to the
    // screen.
    if (isAntialiased) {
        image->CopyTo(*FrameRenderer::Screen());
        image->Release();
        GetState().target = nullptr;
    }
    if (shader.empty())
        DrawVignette(camera.Vignette());
    // Comes after the vignette, so the receivers get it in their image. They must have finished
    // before the image is released.
    if (hasReceivers) {
        camera.SendImage(image);
        image->Release();
    }
    BindTarget(nullptr);
}

void FrameRenderer::DrawCamera(Camera& camera, std::string_view shader, std::string_view) {
    if (!Gl::IsReady())
        return;
    if (camera.Sees() == LayerMask{}) { // only its image receivers draw
        camera.SendImage(nullptr);
        return BindTarget(nullptr);
    }
    // Both steps share the list in State, so nothing else may gather between them.
    Gather(GetState().list, camera);
    DrawGathered(camera, shader);
}

bool FrameRenderer::DrawChanges(Camera& camera, uint64_t& lastHash) {
    if (!Gl::IsReady() || !Window::IsVisible())
        return false;
    Gather(GetState().list, camera);
    const uint64_t hash = HashOf(GetState().list, camera);
    // Hash 0 never counts as unchanged, so a caller can force a redraw by resetting lastHash to 0.
    if (hash != 0 && hash == lastHash)
        return false;
    lastHash = hash;
    DrawGathered(camera, {});
    return true;
}

static void DrawCameras() {
    // Copied, because image receivers may enable and disable cameras.
    static std::vector<Ref<Camera>> cameras;
    // The references also notice if a camera is destroyed by one drawn before it, which the test
    // in the loop then skips. The vector is static to reuse its memory.
    cameras.assign(Camera::All().begin(), Camera::All().end());
    for (const Ref<Camera>& camera : cameras)
        if (camera)
            camera->Draw();
}

static void Copy(RenderTexture& from, RenderTexture& to, const Rect& part) {
    const auto left = static_cast<GLint>(part.x), low = static_cast<GLint>(part.y);
    const auto right = static_cast<GLint>(part.Right()), top = static_cast<GLint>(part.Top());
    from.Handle();
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.DrawFramebuffer());
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.ResolvedFramebuffer());
    // Source and destination are the same rectangle, so pixels are copied one to one without
    // filtering.
    glBlitFramebuffer(left, low, right, top, left, low, right, top, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

static void SaveView(const Rect& whole) {
    Ref<RenderTexture>& savedView = GetState().savedView;
    if (savedView)
        savedView->Release();
    // Only a paused view needs a copy, since a live one is redrawn in every frame. It has to be
    // taken before the interface is drawn over the view.
    savedView = GetState().view == View::Paused ? TakeImage(::Screen::Current(), 1, "View", 0) : nullptr;
    if (savedView)
        Copy(*FrameRenderer::Screen(), *savedView, whole);
}

static void RestoreView(const Rect& part) {
    // Removes the old interface from this part. Without a saved view no camera shows anything, so
    // black is the right background.
    if (GetState().savedView)
        Copy(*GetState().savedView, *FrameRenderer::Screen(), part);
    else
        Fill(part, Color::black);
    // Copy leaves other framebuffers bound.
    BindTarget(nullptr);
}

// Everything is redrawn once per second, in case a change was missed.
static bool IsFullDrawDue() { return Time::ForegroundSinceStart() >= GetState().lastFullDraw + 1; }

static bool MustRedrawView() {
    // The exchange stores the new view and returns the old one, and now is read after it. Call
    // this once per frame, or a change of view would be lost.
    const View before = std::exchange(GetState().view, ViewNow()), now = GetState().view;
    // shownContext differs after a new window context, a new screen image or an interrupted frame.
    // A paused view is also redrawn when something was drawn into a texture since the last frame.
    return GetState().shownContext != Window::Context() || now == View::Live || now != before || IsFullDrawDue() ||
           (now == View::Paused && GetState().drawCount != RenderTexture::drawCount);
}

static void DrawView(const Rect& whole) {
    // Clears the whole screen image first, because a camera with background alpha 0 draws over
    // what is there.
    Render::SetTarget(nullptr, Color::black);
    FrameRenderer::Screen()->EndDepth();
    DrawCameras();
    SaveView(whole);
    GetState().lastFullDraw = Time::ForegroundSinceStart();
}

void FrameRenderer::DrawFrame() {
    if (!Gl::IsReady() || !Window::IsVisible())
        return;
    Render::SetGlobal(Hash("v_time"), Time::SinceLevelLoad());
    // Must precede MustRedrawView, because a new screen image resets shownContext.
    RenderTexture& screen = *Screen();
    const Rect whole{0, 0, static_cast<float>(screen.GetSize().width), static_cast<float>(screen.GetSize().height)};
    const bool isNew = MustRedrawView();
    GetState().shownContext = 0; // stays 0 if an exception interrupts the frame
    if (isNew)
        DrawView(whole);
    Painter& painter = Painter::Instance();
    painter.Begin(screen.GetSize());
    Render::DrawInterface(painter);
    // A new view has erased the interface, so all of it is drawn again. Otherwise only changed
    // parts are: if one button changes in a paused menu, the view is restored and the interface
    // painted just in its rectangle.
    const std::span<const Rect> changes = isNew ? std::span(&whole, 1) : painter.Changes();
    if (!changes.empty()) {
        painter.End();
        // Without a colour, so the view stays and only depth and stencil are cleared.
        Render::SetTarget(nullptr, std::nullopt);
        for (const Rect& part : changes) {
            if (!isNew)
                RestoreView(part);
            painter.Draw(part);
        }
        screen.EndDepth();
    }
    GetState().shownContext = Window::Context();
    // Stored at the end, so that textures drawn during this frame don't count as changes in the
    // next.
    GetState().drawCount = RenderTexture::drawCount;
    // Nothing changed and the window still shows the last image, so neither copying nor presenting
    // is needed.
    if (changes.empty() && !Window::NeedsRedraw())
        return Window::Rest();
    Show(screen);
    Window::Present();
}

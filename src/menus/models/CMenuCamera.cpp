/*
 * Draws a menu scene into a texture for an image, frame by frame on request instead of through the
 * camera's own rendering. ShowIn attaches the camera to a scene and takes textures in the size of
 * the image; OnLateUpdate then refits them and draws whenever a frame is due, until ReturnToPool
 * releases everything. Init must have stored the pool first. Whoever shares the texture has to
 * listen to OnNewTexture, since each change of size replaces it.
 */
#include "menus/models/CMenuCamera.h"
#include "app/settings/CSettings.h"
#include "hud/effects/CPostProcessController.h"
#include "menus/main/CMainMenu.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuCameraSettings.h"
#include "platform/device/Window.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/TextureImage.h"

DESCRIBE(CMenuCamera, CExtendedBehaviour)
    ORDER(90) // after the image and the models have moved
END

namespace {
constexpr int samples = 4;

Size FrameSize(const TextureImage& image) {
    const Rect rect = image.GetRectTransform().GetRect();
    const float scale =
        Canvas::Of(image)->Root().ScaleFactor() * CSettings::Global().Downsample() * CMainMenu::DONWSAMPLE;
    // An image of 300 by 200 at a scale of 1.5 gives 450 by 300. At least 1 is kept because a
    // collapsed image would otherwise ask for an empty texture.
    return {std::max(Truncate(rect.width * scale), 1), std::max(Truncate(rect.height * scale), 1)};
}
} // namespace

void CMenuCamera::Init(CMenuCameraPool& parent) {
    pool = &parent;
    cam = Get<Camera>();
    cam->SetEnabled(false); // it only renders on request
    postProcessController = Get<CPostProcessController>();
    postProcessController->SetActive(false);
}

void CMenuCamera::ShowIn(TextureImage& image, CMenuCameraSettings& settings, int newDepthBits) {
    isInUse = true;
    shownIn = &image;
    depthBits = newDepthBits;
    GetObject().SetActive(true);
    GetTransform().SetParent(&settings.GetTransform(), Keep::Local);
    GetTransform().SetLocalPosition({});
    GetTransform().SetLocalRotation({});
    pool->OnCameraGet();
    ApplySettings(settings);
    // Taken at once rather than at the next update, so OutTexture is valid as soon as ShowIn
    // returns.
    FitTextures();
    isDrawing = true;
    nextFrame = 0;
}

void CMenuCamera::ReturnToPool() {
    if (!isInUse)
        return;
    isInUse = false;
    isDrawing = false;
    // Has to precede clearing shownIn, through which the texture is removed from the image.
    ReleaseTextures();
    shownIn = nullptr;
    // The next borrower must not inherit the listeners of this one.
    OnNewTexture.Clear();
    GetObject().SetActive(false);
    GetTransform().SetParent(&pool->GetTransform(), Keep::Local);
    GetTransform().SetLocalPosition({});
    GetTransform().SetLocalRotation({});
    pool->OnCameraReturn();
}

void CMenuCamera::ApplySettings(const CMenuCameraSettings& settings) {
    cam->SetFieldOfView(settings.FOV);
    cam->SetSees(settings.cullingMask);
    cam->SetNear(settings.NearClippingPlane);
    cam->SetFar(settings.FarClippingPlane);
    cam->SetOrder(settings.Depth);
    cam->SetCullsHidden(settings.OcclusionCulling);
    cam->SetBackground(settings.background);
    // 20 frames per second give 0.05 seconds; 0 or less gives no interval, so each update draws.
    interval = settings.framesPerSecond > 0 ? 1 / settings.framesPerSecond : 0;
    postProcessController->CopySettings(&settings.Bloom(), settings.composePass, settings.debugComposeMat,
                                        settings.doFinalCompose);
}

void CMenuCamera::OnLateUpdate() {
    if (!isInUse || !shownIn)
        return;
    // Done before the check of the time: a new texture is still empty, and FitTextures resets
    // nextFrame so that it is drawn in this same update.
    FitTextures();
    const double now = Time::ForegroundSinceStart();
    if (!isDrawing || !Window::IsVisible() || (now < nextFrame && now >= eachFrameUntil))
        return;
    if (now >= nextFrame) // else it is an additional frame
        nextFrame = std::max(nextFrame + interval, now);
    postProcessController->RenderFrame();
}

void CMenuCamera::DrawEachFrame(float seconds) {
    // Requests only extend the period: one of 3.5 seconds at 10.0 lasts until 13.5, even if a
    // shorter one follows.
    eachFrameUntil = std::max(eachFrameUntil, Time::ForegroundSinceStart() + seconds);
}

void CMenuCamera::FitTextures() {
    const Size size = FrameSize(*shownIn);
    if (outTexture && outTexture->GetSize() == size)
        return;
    ReleaseTextures();
    // The scene's texture has several samples per pixel and the requested depth, while the one
    // shown in the image needs a single sample.
    inTexture = RenderTexture::Take(size.width, size.height, depthBits, samples, false, "in");
    outTexture = RenderTexture::Take(size.width, size.height, 8, 1, false, "out");
    postProcessController->Init(inTexture.Get(), outTexture.Get());
    nextFrame = 0;
    shownIn->SetTexture(outTexture.Get());
    OnNewTexture();
}

void CMenuCamera::ReleaseTextures() {
    // Image and controller let go of the textures as well, so neither keeps using one that has
    // been released.
    if (shownIn)
        shownIn->SetTexture(nullptr);
    for (Ref<RenderTexture>* texture : {&inTexture, &outTexture})
        if (*texture) {
            (*texture)->Release();
            *texture = nullptr;
        }
    postProcessController->Init(nullptr, nullptr);
}

// Releases the textures only and leaves image and controller alone, which may already be gone by
// now.
void CMenuCamera::OnDestroy() {
    for (const Ref<RenderTexture>& texture : {inTexture, outTexture})
        if (texture)
            texture->Release();
}

RenderTexture* CMenuCamera::OutTexture() const { return outTexture.Get(); }

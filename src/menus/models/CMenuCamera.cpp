#include "menus/models/CMenuCamera.h"
#include "app/settings/CSettings.h"
#include "hud/effects/CPostProcessController.h"
#include "menus/main/CMainMenu.h"
#include "menus/models/CMenuCameraPool.h"
#include "menus/models/CMenuCameraSettings.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/RectTransform.h"
#include "platform/interface/TextureImage.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderTexture.h"

DESCRIBE(CMenuCamera, CExtendedBehaviour)
    ORDER(90) // after whatever moves the image, before the picture is finished
END

namespace {
constexpr int samples = 4;

Size PictureSize(const TextureImage& image) {
    const Rect rect = image.GetRectTransform().GetRect();
    const float scale =
        Canvas::Of(image)->Root().ScaleFactor() * CSettings::Global().Downsample() * CMainMenu::DONWSAMPLE;
    return {std::max(Truncate(rect.width * scale), 1), std::max(Truncate(rect.height * scale), 1)};
}
} // namespace

void CMenuCamera::Init(CMenuCameraPool& pParent) {
    pool = &pParent;
    cam = Get<Camera>();
    postProcessController = Get<CPostProcessController>();
    glow.reset(Copy(postProcessController->Bloom())); // no other camera's
    postProcessController->CopySettings(glow.get(), 0, false, true);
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
    FitTextures();
    postProcessController->SetActive(true);
}

void CMenuCamera::ReturnToPool() {
    if (!isInUse)
        return;
    isInUse = false;
    postProcessController->SetActive(false);
    ReleaseTextures();
    shownIn = nullptr;
    OnNewTexture.Clear();
    GetObject().SetActive(false);
    GetTransform().SetParent(&pool->GetTransform(), Keep::Local);
    GetTransform().SetLocalPosition({});
    GetTransform().SetLocalRotation({});
    pool->OnCameraReturn();
}

void CMenuCamera::ApplySettings(const CMenuCameraSettings& pSettings) {
    cam->SetFieldOfView(pSettings.FOV);
    cam->SetSees(pSettings.cullingMask);
    cam->SetNear(pSettings.NearClippingPlane);
    cam->SetFar(pSettings.FarClippingPlane);
    cam->SetOrder(pSettings.Depth);
    cam->SetCullsHidden(pSettings.OcclusionCulling);
    cam->SetBackground(pSettings.background);
}

void CMenuCamera::OnLateUpdate() {
    if (isInUse && shownIn)
        FitTextures();
}

void CMenuCamera::FitTextures() {
    const Size size = PictureSize(*shownIn);
    if (outTexture && outTexture->GetSize() == size)
        return;
    ReleaseTextures();
    inTexture = RenderTexture::Take(size.width, size.height, depthBits, samples, false, "in");
    outTexture = RenderTexture::Take(size.width, size.height, 8, 1, false, "out");
    postProcessController->Init(inTexture.Get(), outTexture.Get());
    shownIn->SetTexture(outTexture.Get());
    OnNewTexture();
}

void CMenuCamera::ReleaseTextures() {
    if (shownIn)
        shownIn->SetTexture(nullptr);
    for (Ref<RenderTexture>* texture : {&inTexture, &outTexture})
        if (*texture) {
            (*texture)->Release();
            *texture = nullptr;
        }
    postProcessController->Init(nullptr, nullptr);
}

void CMenuCamera::OnDestroy() {
    for (const Ref<RenderTexture>& texture : {inTexture, outTexture})
        if (texture)
            texture->Release();
}

RenderTexture* CMenuCamera::OutTexture() const { return outTexture.Get(); }
CPostProcessController* CMenuCamera::PostProcessController() const { return postProcessController.Get(); }
bool CMenuCamera::IsPostProcessing() const { return postProcessController->IsWorking(); }

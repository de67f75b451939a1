#include "hud/effects/CPostProcessController.h"
#include "app/settings/CSettings.h"
#include "platform/device/Window.h"
#include "platform/render/Camera.h"
#include "platform/render/Mesh.h"
#include "platform/render/Render.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Time.h"

DESCRIBE(CPostProcessController, CExtendedBehaviourBase)
    ORDER(100) // whatever moves the camera has done so
    FIELDS(bloom, composePass, debugComposeMat, doFinalCompose)
END

// --- Set-up ----------------------------------------------------------------------------------------------------------

CPostProcessController::CPostProcessController() = default;
CPostProcessController::~CPostProcessController() = default;

void CPostProcessController::Init() {
    if (!BaseInit())
        return;
    CSettings::Global().OnQualityApply.AddListener(Bind<&CPostProcessController::CrateNewRt>(this));
    RefreshRt();
    SetActive(false);
}

void CPostProcessController::Init(RenderTexture* pOverrideInput, RenderTexture* pOverrideOutput) {
    BaseInit();
    if (!isInited)
        return;
    inputRenderTexture = pOverrideInput;
    outputRenderTexture = pOverrideOutput;
    cam->SetTarget(pOverrideInput);
    isStale = true;
}

bool CPostProcessController::BaseInit() {
    cam = Get<Camera>();
    if (isInited || !bloom || !cam)
        return false;
    composeMaterial = std::make_unique<Material>("Hidden/Custom/Compose");
    bloom->Init();
    allProcesses = {bloom.Get()};
    cam->SetEnabled(false); // draws when it is asked to
    return isInited = true;
}

void CPostProcessController::CopySettings(CBloom* pBloom, int pComposePass, bool pDebugComposeMat,
                                          bool pDoFinalCompose) {
    bloom = pBloom;
    composePass = pComposePass;
    debugComposeMat = pDebugComposeMat;
    doFinalCompose = pDoFinalCompose;
    if (isInited) {
        bloom->Init();
        allProcesses = {bloom.Get()};
    }
}

void CPostProcessController::RefreshRt() { CrateNewRt(&CSettings::Global()); }

void CPostProcessController::CrateNewRt(CSettingsDataGlobal* pSettings) {
    ReleaseRt();
    Vec2 size = pSettings->ScreenSize();
    int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    bool isLow = pSettings->Quality() <= EQuality::Low;
    bloom->SetEnabled(!isLow);
    outputRenderTexture = RenderTexture::Take(width, height, 0, 1, false, "PostProcessOutput");
    inputRenderTexture = RenderTexture::Take(width, height, 24, isLow ? 1 : 4, false, "PostProcessInput");
    hasOwnRt = true;
    cam->SetTarget(inputRenderTexture.Get());
    OnNewRtCreated.Invoke(outputRenderTexture.Get());
}

void CPostProcessController::ReleaseRt() {
    for (Ref<RenderTexture>* texture : {&inputRenderTexture, &outputRenderTexture}) {
        if (hasOwnRt && *texture)
            (*texture)->Release();
        *texture = nullptr;
    }
    hasOwnRt = false;
}

void CPostProcessController::OnDestroy() {
    CSettings::Global().OnQualityApply.RemoveListener(Bind<&CPostProcessController::CrateNewRt>(this));
    ReleaseRt();
    if (bloom && isInited)
        bloom->Teardown();
    CExtendedBehaviourBase::OnDestroy();
}

// --- Each frame ------------------------------------------------------------------------------------------------------

void CPostProcessController::DrawPicture() {
    if (!isInited || !inputRenderTexture || !bloom || !Window::IsWatched())
        return;
    if (bloom->Enabled() && bloom->RenderBloomInSeparatePass()) {
        cam->Draw(bloom->EmissiveOnlyOpaqueShader(), "RenderType");
        bloom->Apply(*this, inputRenderTexture.Get(), outputRenderTexture.Get(), *composeMaterial);
        if (bloom->Debug())
            return;
    }
    // What rests is finished already: a view of the menus, or a fight behind an open one.
    const bool isFight = hasOwnRt && Time::Delta() > 0;
    bool isDrawn = isFight || std::exchange(isStale, false) || bloom->RenderBloomInSeparatePass();
    if (isDrawn)
        RenderCamWithoutUi(*cam);
    else if (!cam->DrawChanges())
        return;
    ApplyPostprocess(inputRenderTexture.Get(), outputRenderTexture.Get());
}

void CPostProcessController::RenderCamWithoutUi(Camera& pCam) { pCam.Draw(); } // no camera draws the interface

void CPostProcessController::ApplyPostprocess(RenderTexture* pSource, RenderTexture* pTarget) {
    for (CPostProcessBase* process : allProcesses)
        if (process->Debug())
            return process->Apply(*this, pSource, pTarget, *composeMaterial);
    if (bloom->Enabled() && !bloom->RenderBloomInSeparatePass())
        bloom->Apply(*this, pSource, pTarget, *composeMaterial);
    if (!doFinalCompose)
        return;
    composeMaterial->SetKeyword("_BLOOM", true);
    composeMaterial->Set(CBloom::CBloomParams::IntensityHash, bloom->Intensity());
    composeMaterial->Set(CBloom::CBloomParams::BloomTex, static_cast<Texture*>(BloomTexture()));
    Blit(pSource, pTarget, *composeMaterial, composePass, true);
}

// --- Drawing over a whole picture ------------------------------------------------------------------------------------

void CPostProcessController::Blit(RenderTexture* pSource, RenderTexture* pDestination, Material& pMaterial,
                                  int pMaterialPass, bool pClearTarget) {
    SetActiveRenderTextureAndClear(pDestination, pClearTarget);
    DrawFullscreenQuad(pSource, pMaterial, pMaterialPass);
}

void CPostProcessController::SetActiveRenderTextureAndClear(RenderTexture* pDestination, bool pClearTarget) {
    Render::SetTarget(pDestination, pClearTarget ? std::optional(Color::black) : std::nullopt);
}

void CPostProcessController::DrawFullscreenQuad(RenderTexture* pSource, Material& pMaterial, int pMaterialPass) {
    pMaterial.Set(Uniforms::MainTex, static_cast<Texture*>(pSource));
    Render::DrawMesh(FullscreenQuad(), pMaterial, pMaterialPass, Mat4{});
}

// Made once, in the coordinates of the picture itself.
Mesh& CPostProcessController::FullscreenQuad() {
    static Mesh& fullscreenQuadMesh = [&]() -> Mesh& {
        auto& quad = *new Mesh;
        quad.positions = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}};
        quad.coordinates[0] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        quad.colors = {{0, 0, 1, 1}, {0, 1, 1, 1}, {1, 1, 1, 1}, {1, 0, 1, 1}};
        quad.indices = {0, 2, 1, 0, 3, 2};
        return quad;
    }();
    return fullscreenQuadMesh;
}

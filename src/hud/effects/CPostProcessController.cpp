/*
 * Renders a camera into an input texture, runs bloom on it and, if asked to, composes both into an
 * output texture. One of two Init methods sets it up: the plain one makes textures of the screen's
 * size and remakes them when quality settings are applied, the other uses textures that stay the
 * caller's. RenderFrame then does the work of each frame. hasOwnRt records whose textures they are
 * and so decides what is released.
 */
#include "hud/effects/CPostProcessController.h"
#include "app/settings/CSettings.h"
#include "platform/device/Window.h"
#include "platform/render/Camera.h"
#include "platform/render/Mesh.h"
#include "platform/render/Render.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Time.h"

DESCRIBE(CPostProcessController, CExtendedBehaviourBase)
    ORDER(100) // after everything that moves the camera
    FIELDS(bloom, composePass, debugComposeMat, doFinalCompose)
END

// --- Initialization --------------------------------------------------------------------------------------------------

CPostProcessController::CPostProcessController() = default;
CPostProcessController::~CPostProcessController() = default;

void CPostProcessController::Init() {
    // BaseInit returns true only once, so the subscription below is not made twice.
    if (!BaseInit())
        return;
    CSettings::Global().OnQualityApply += Bind<&CPostProcessController::CrateNewRt>(this);
    RefreshRt();
    SetActive(false);
}

void CPostProcessController::Init(RenderTexture* overrideInput, RenderTexture* overrideOutput) {
    // The result is not tested, because it is also false on a repeated call. isInited tells
    // whether the setup has succeeded, now or earlier, so calling this again can swap one pair of
    // override textures for another.
    BaseInit();
    if (!isInited)
        return;
    inputRenderTexture = overrideInput;
    outputRenderTexture = overrideOutput;
    cam->SetTarget(overrideInput);
    // The new input holds no picture of this camera yet, so the next frame must be drawn in full
    // even if nothing moved.
    isStale = true;
}

bool CPostProcessController::BaseInit() {
    cam = Get<Camera>();
    if (isInited || !bloom || !cam)
        return false;
    composeMaterial = std::make_unique<Material>("Hidden/Custom/Compose");
    bloom->Init();
    allProcesses = {bloom.Get()};
    cam->SetEnabled(false); // RenderFrame renders it
    return isInited = true;
}

void CPostProcessController::CopySettings(CBloom* newBloom, int newComposePass, bool newDebugComposeMat,
                                          bool newDoFinalCompose) {
    bloom = newBloom;
    composePass = newComposePass;
    debugComposeMat = newDebugComposeMat;
    doFinalCompose = newDoFinalCompose;
    // Before initialisation BaseInit will still do this for the new bloom. Afterwards it must
    // happen here, or allProcesses would keep pointing to the old one.
    if (isInited) {
        bloom->Init();
        allProcesses = {bloom.Get()};
    }
}

void CPostProcessController::RefreshRt() { CrateNewRt(&CSettings::Global()); }

void CPostProcessController::CrateNewRt(CSettingsDataGlobal* settings) {
    ReleaseRt();
    Vec2 size = settings->ScreenSize();
    int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
    bool isLow = settings->Quality() <= EQuality::Low;
    // Overwrites the bloom's enabled flag, so a value set elsewhere lasts only until settings are
    // next applied.
    bloom->SetEnabled(!isLow);
    outputRenderTexture = RenderTexture::Take(width, height, 0, 1, false, "PostProcessOutput");
    inputRenderTexture = RenderTexture::Take(width, height, 24, isLow ? 1 : 4, false, "PostProcessInput");
    hasOwnRt = true;
    cam->SetTarget(inputRenderTexture.Get());
    // Listeners must take the new output from this call: the one they got before was released at
    // the top of this method.
    OnNewRtCreated.Invoke(outputRenderTexture.Get());
}

void CPostProcessController::ReleaseRt() {
    for (Ref<RenderTexture>* texture : {&inputRenderTexture, &outputRenderTexture}) {
        // Override textures belong to the caller, so they are forgotten here but not released.
        if (hasOwnRt && *texture)
            (*texture)->Release();
        *texture = nullptr;
    }
    hasOwnRt = false;
}

void CPostProcessController::OnDestroy() {
    // Without this, a later settings change would call into a destroyed object.
    CSettings::Global().OnQualityApply -= Bind<&CPostProcessController::CrateNewRt>(this);
    ReleaseRt();
    if (bloom && isInited)
        bloom->Teardown();
    CExtendedBehaviourBase::OnDestroy();
}

// --- Each frame ------------------------------------------------------------------------------------------------------

void CPostProcessController::RenderFrame() {
    if (!isInited || !inputRenderTexture || !bloom || !Window::IsVisible())
        return;
    if (bloom->Enabled() && bloom->RenderBloomInSeparatePass()) {
        // Uses the input texture for the emissive picture first. Apply takes the bloom from it,
        // and the normal picture is then drawn into the same texture.
        cam->Draw(bloom->EmissiveOnlyOpaqueShader(), "RenderType");
        bloom->Apply(*this, inputRenderTexture.Get(), outputRenderTexture.Get(), *composeMaterial);
        if (bloom->Debug())
            return;
    }
    // The texture is still valid if nothing moved: a view in a menu, or a fight behind an open menu.
    const bool isFight = hasOwnRt && Time::Delta() > 0;
    // The exchange clears isStale only outside a fight, as the test stops at the first true part.
    // With a separate bloom pass the input may hold just the emissive picture, so it is always
    // drawn again.
    bool isDrawn = isFight || std::exchange(isStale, false) || bloom->RenderBloomInSeparatePass();
    if (isDrawn)
        RenderCamWithoutUi(*cam);
    else if (!cam->DrawChanges())
        return;
    // Reached only if Draw or DrawChanges updated the input. Otherwise the output of an earlier
    // frame stands.
    ApplyPostprocess(inputRenderTexture.Get(), outputRenderTexture.Get());
}

void CPostProcessController::RenderCamWithoutUi(Camera& cam) { cam.Draw(); } // cameras never draw the UI

void CPostProcessController::ApplyPostprocess(RenderTexture* source, RenderTexture* target) {
    // The first effect in debug mode takes over the frame, and the compose step is skipped so that
    // it does not draw over the result.
    for (CPostProcessBase* process : allProcesses)
        if (process->Debug())
            return process->Apply(*this, source, target, *composeMaterial);
    // A bloom with a separate pass was already applied in RenderFrame, from the emissive picture.
    if (bloom->Enabled() && !bloom->RenderBloomInSeparatePass())
        bloom->Apply(*this, source, target, *composeMaterial);
    // Without the final compose the target is not written here, and the input and bloom textures
    // are left for others to combine, as CIngameCamera does.
    if (!doFinalCompose)
        return;
    composeMaterial->SetKeyword("_BLOOM", true);
    composeMaterial->Set(CBloom::CBloomParams::IntensityHash, bloom->Intensity());
    composeMaterial->Set(CBloom::CBloomParams::BloomTex, static_cast<Texture*>(BloomTexture()));
    Blit(source, target, *composeMaterial, composePass, true);
}

// --- Fullscreen drawing ----------------------------------------------------------------------------------------------

void CPostProcessController::Blit(RenderTexture* source, RenderTexture* destination, Material& material,
                                  int materialPass, bool clearTarget) {
    SetActiveRenderTextureAndClear(destination, clearTarget);
    DrawFullscreenQuad(source, material, materialPass);
}

void CPostProcessController::SetActiveRenderTextureAndClear(RenderTexture* destination, bool clearTarget) {
    // An empty optional keeps what the target holds, which drawing on top needs, as when bloom
    // levels are added up.
    Render::SetTarget(destination, clearTarget ? std::optional(Color::black) : std::nullopt);
}

void CPostProcessController::DrawFullscreenQuad(RenderTexture* source, Material& material, int materialPass) {
    material.Set(Uniforms::MainTex, static_cast<Texture*>(source));
    // The corners are already in clip space, so the quad needs no transform.
    Render::DrawMesh(FullscreenQuad(), material, materialPass, Mat4{});
}

// Created once, in clip space.
Mesh& CPostProcessController::FullscreenQuad() {
    // The mesh is on the heap and never deleted, so a draw late in shutdown still finds it.
    static Mesh& fullscreenQuadMesh = [&]() -> Mesh& {
        auto& quad = *new Mesh;
        quad.positions = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}};
        quad.coordinates[0] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        quad.colors = {{0, 0, 1, 1}, {0, 1, 1, 1}, {1, 1, 1, 1}, {1, 0, 1, 1}};
        // Two triangles share corners 0 and 2, the diagonal from (-1, -1) to (1, 1).
        quad.indices = {0, 2, 1, 0, 3, 2};
        return quad;
    }();
    return fullscreenQuadMesh;
}

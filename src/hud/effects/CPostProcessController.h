#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviourBase.h"
#include "hud/effects/CBloom.h"

class Camera;
class CSettingsDataGlobal;
class Mesh;

// Renders the camera of its object into a texture and applies the effects. In a run, CIngameCamera draws the result to
// the screen; in menus, an image shows it.
//
//     controller->CopySettings(bloom, 0, false, true); // the view keeps the bloom and may change it
//     controller->Init(input, output); // owned by the view: it releases them, and calls Init again to change the size
class CPostProcessController final : public CExtendedBehaviourBase {
    DESCRIBED(CPostProcessController)

public:
    struct Uniforms {
        static constexpr int MainTex = Hash("_MainTex");
    };

    CPostProcessController();
    ~CPostProcessController() override;

    void Init(); // for a run: creates textures according to the quality; inactive until SetActive
    void Init(RenderTexture* overrideInput, RenderTexture* overrideOutput);
    void SetActive(bool state) { SetEnabled(state); }
    void CopySettings(CBloom* newBloom, int newComposePass, bool newDebugComposeMat, bool newDoFinalCompose);
    void RefreshRt();
    void RenderFrame(); // called every frame while active; a view that needs fewer frames stays inactive and calls it
    void ApplyPostprocess(RenderTexture* source, RenderTexture* target);
    void RenderCamWithoutUi(Camera& cam);

    CBloom* Bloom() const { return bloom.Get(); }
    RenderTexture* BloomTexture() const { return bloom ? bloom->BloomTex() : nullptr; }
    bool ResourcesValid() const { return composeMaterial && bloom && bloom->ResouresValid(); }
    // A change of quality replaces both: listen to OnNewRtCreated if you keep them.
    RenderTexture* InputRenderTexture() const { return inputRenderTexture.Get(); }
    RenderTexture* OutputRenderTexture() const { return outputRenderTexture.Get(); }
    CEvent<RenderTexture*> OnNewRtCreated; // the output texture

    // A null destination means the screen.
    static void Blit(RenderTexture* source, RenderTexture* destination, Material& material, int materialPass,
                     bool clearTarget);
    static void SetActiveRenderTextureAndClear(RenderTexture* destination, bool clearTarget);
    static void DrawFullscreenQuad(RenderTexture* source, Material& material, int materialPass);

protected:
    void OnLateUpdate() override { RenderFrame(); }
    void OnDestroy() override;

private:
    static Mesh& FullscreenQuad();
    bool BaseInit();
    void CrateNewRt(CSettingsDataGlobal* settings);
    void ReleaseRt();

    // authored
    Ref<CBloom> bloom; // null: the camera renders as if there were no controller
    int composePass = 0;
    bool debugComposeMat = false;
    bool doFinalCompose = true; // false: another object combines frame and bloom

    Ref<RenderTexture> inputRenderTexture, outputRenderTexture;
    std::unique_ptr<Material> composeMaterial;
    std::vector<CPostProcessBase*> allProcesses;
    Ref<Camera> cam;
    bool isInited = false;
    bool isStale = false;  // the view has new textures
    bool hasOwnRt = false; // false: the view releases them
};

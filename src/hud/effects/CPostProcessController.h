#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviourBase.h"
#include "hud/effects/CBloom.h"

class Camera;
class CSettingsDataGlobal;
class Mesh;

// Draws the camera beside it into a picture of its own and finishes that one: in a run CIngameCamera brings it onto the
// screen, in the menus an image shows it.
//
//     controller->CopySettings(bloom, 0, false, true); // the view keeps the bloom and may go on changing it
//     controller->Init(input, output);                 // which stay the view's: it releases them, and comes again
//                                                      // with new ones whenever they are to have another size
class CPostProcessController final : public CExtendedBehaviourBase {
    DESCRIBED(CPostProcessController)

public:
    struct Uniforms {
        static constexpr int MainTex = Hash("_MainTex");
    };

    CPostProcessController();
    ~CPostProcessController() override;

    void Init(); // for a run: with pictures as large as the quality allows, and at rest until SetActive
    void Init(RenderTexture* overrideInput, RenderTexture* overrideOutput);
    void SetActive(bool state) { SetEnabled(state); }
    void CopySettings(CBloom* newBloom, int newComposePass, bool newDebugComposeMat, bool newDoFinalCompose);
    void RefreshRt();
    void DrawPicture(); // in each frame by itself; a view that needs fewer leaves it inactive and calls this
    void ApplyPostprocess(RenderTexture* source, RenderTexture* target);
    void RenderCamWithoutUi(Camera& cam);

    CBloom* Bloom() const { return bloom.Get(); }
    RenderTexture* BloomTexture() const { return bloom ? bloom->BloomTex() : nullptr; }
    bool ResourcesValid() const { return composeMaterial && bloom && bloom->ResouresValid(); }
    // Another quality makes new ones: nobody keeps them over a frame without listening here.
    RenderTexture* InputRenderTexture() const { return inputRenderTexture.Get(); }
    RenderTexture* OutputRenderTexture() const { return outputRenderTexture.Get(); }
    CEvent<RenderTexture*> OnNewRtCreated; // with the output

    // Without a destination they draw onto the screen.
    static void Blit(RenderTexture* source, RenderTexture* destination, Material& material, int materialPass,
                     bool clearTarget);
    static void SetActiveRenderTextureAndClear(RenderTexture* destination, bool clearTarget);
    static void DrawFullscreenQuad(RenderTexture* source, Material& material, int materialPass);

protected:
    void OnLateUpdate() override { DrawPicture(); }
    void OnDestroy() override;

private:
    static Mesh& FullscreenQuad();
    bool BaseInit();
    void CrateNewRt(CSettingsDataGlobal* settings);
    void ReleaseRt();

    // authored
    Ref<CBloom> bloom; // without one the camera draws as if this controller were not there
    int composePass = 0;
    bool debugComposeMat = false;
    bool doFinalCompose = true; // else somebody else mixes picture and glow

    Ref<RenderTexture> inputRenderTexture, outputRenderTexture;
    std::unique_ptr<Material> composeMaterial;
    std::vector<CPostProcessBase*> allProcesses;
    Ref<Camera> cam;
    bool isInited = false;
    bool isStale = false;  // a view's pictures are new
    bool hasOwnRt = false; // those of a view are released by the view
};

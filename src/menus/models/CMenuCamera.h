#pragma once
#include "engine/CExtendedBehaviour.h"

class Camera;
class CMenuCameraPool;
class CMenuCameraSettings;
class CPostProcessController;
class RenderTexture;
class TextureImage;

// Renders a group of models into an image of a page. A page borrows it while it is open:
//
//     camera = &CMainMenu::Instance()->CameraPool()->GetCamera();
//     camera->ShowIn(*image, *cameraHolder);
//     ...
//     camera->ReturnToPool();
class CMenuCamera final : public CExtendedBehaviour {
    DESCRIBED(CMenuCamera)

public:
    void Init(CMenuCameraPool& parent);
    // The render textures have the size of the image on the screen and are replaced when that changes.
    void ShowIn(TextureImage& image, CMenuCameraSettings& settings, int depthBits = 8);
    void ReturnToPool();

    bool IsInUse() const { return isInUse; }
    RenderTexture* OutTexture() const; // the texture shown by the image
    Listeners<> OnNewTexture;          // after it was replaced

    // For animations: render each frame for some seconds, instead of at the frame rate of the settings.
    void DrawEachFrame(float seconds);

    // When off, the image keeps its last frame.
    void SetDrawing(bool state) { isDrawing = state; }
    bool IsDrawing() const { return isDrawing; }

protected:
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    void ApplySettings(const CMenuCameraSettings& settings);
    void FitTextures();
    void ReleaseTextures();

    Ref<CPostProcessController> postProcessController; // renders and applies bloom
    Ref<Camera> cam;
    Ref<CMenuCameraPool> pool;
    Ref<TextureImage> shownIn;
    Ref<RenderTexture> inTexture, outTexture;
    int depthBits = 8;
    float interval = 0;                       // seconds between two frames
    double nextFrame = 0, eachFrameUntil = 0; // foreground time
    bool isInUse = false;
    bool isDrawing = false;
};

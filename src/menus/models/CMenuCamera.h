#pragma once
#include "engine/CExtendedBehaviour.h"

class Camera;
class CMenuCameraPool;
class CMenuCameraSettings;
class CPostProcessController;
class RenderTexture;
class TextureImage;

// Films a set of models and shows it in an image of a page. A view borrows it while it is open:
//
//     camera = &CMainMenu::Instance()->CameraPool()->GetCamera();
//     camera->ShowIn(*image, *cameraHolder);
//     ...
//     camera->ReturnToPool();
class CMenuCamera final : public CExtendedBehaviour {
    DESCRIBED(CMenuCamera)

public:
    void Init(CMenuCameraPool& parent);
    // Its two textures are as large as the image is on the screen, and follow it, the canvas and the quality.
    void ShowIn(TextureImage& image, CMenuCameraSettings& settings, int depthBits = 8);
    void ReturnToPool();

    bool IsInUse() const { return isInUse; }
    RenderTexture* OutTexture() const; // what the image shows
    Listeners<> OnNewTexture;          // it has another size: whoever shows it elsewhere takes it anew

    // What slides, is turned by a finger or celebrates needs every frame for a while, not the settings' few.
    void DrawEachFrame(float seconds);

    // Off, its image shows what it saw last.
    void SetDrawing(bool state) { isDrawing = state; }
    bool IsDrawing() const { return isDrawing; }

protected:
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    void ApplySettings(const CMenuCameraSettings& settings);
    void FitTextures();
    void ReleaseTextures();

    Ref<CPostProcessController> postProcessController; // draws, and lets glow what shines
    Ref<Camera> cam;
    Ref<CMenuCameraPool> pool;
    Ref<TextureImage> shownIn;
    Ref<RenderTexture> inTexture, outTexture;
    int depthBits = 8;
    float interval = 0;                        // seconds between two pictures
    float nextPicture = 0, eachFrameUntil = 0; // real time
    bool isInUse = false;
    bool isDrawing = false;
};

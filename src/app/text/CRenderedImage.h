#pragma once
#include "platform/ui/TextureImage.h"

class Camera;
class RenderTexture;

// Shows the image of its own camera.
class CRenderedImage final : public TextureImage {
    DESCRIBED(CRenderedImage)

public:
    ~CRenderedImage() override;
    void SetEnabled(bool state); // switches the camera; the last image stays visible

protected:
    void OnCreate() override;

private:
    // authored
    Ref<Camera> SubjectCamera;
    std::array<int32_t, 2> TextureSize{};

    Ref<RenderTexture> buffer;
};

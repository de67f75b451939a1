#pragma once
#include "platform/ui/TextureImage.h"

class Camera;
class RenderTexture;

// Shows what a camera of its own sees.
class CRenderedImage final : public TextureImage {
    DESCRIBED(CRenderedImage)

public:
    ~CRenderedImage() override;
    void SetEnabled(bool state); // the camera; a resting one leaves its last picture

protected:
    void OnCreate() override;

private:
    // authored
    Ref<Camera> SubjectCamera;
    std::array<int32_t, 2> TextureSize{};

    Ref<RenderTexture> buffer;
};

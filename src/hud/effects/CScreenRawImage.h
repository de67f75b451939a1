#pragma once
#include "engine/CExtendedBehaviourBase.h"

class CPostProcessController;
class RenderTexture;
class TextureImage;

// Shows in the interface what a camera's controller has finished.
class CScreenRawImage final : public CExtendedBehaviourBase {
    DESCRIBED(CScreenRawImage)

protected:
    void OnStart() override;

private:
    void Show(RenderTexture* picture);

    // authored
    Ref<TextureImage> rawImage;
    Ref<CPostProcessController> postProcessSource;
};

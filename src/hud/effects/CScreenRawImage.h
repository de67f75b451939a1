#pragma once
#include "engine/CExtendedBehaviourBase.h"

class CPostProcessController;
class RenderTexture;
class TextureImage;

// Shows the output of a CPostProcessController in the UI.
class CScreenRawImage final : public CExtendedBehaviourBase {
    DESCRIBED(CScreenRawImage)

protected:
    void OnStart() override;

private:
    void Show(RenderTexture* texture);

    // authored
    Ref<TextureImage> rawImage;
    Ref<CPostProcessController> postProcessSource;
};

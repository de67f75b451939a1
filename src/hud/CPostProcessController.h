#pragma once
#include "engine/CExtendedBehaviourBase.h"

class RenderTexture;

// Finishes the picture of the camera beside it before the interface comes over it.
class CPostProcessController final : public CExtendedBehaviourBase {
    DESCRIBED(CPostProcessController)

public:
    void Init(); // straight onto the screen, once it is active
    // The camera draws into the first; the finished picture comes into the second.
    void Init(RenderTexture* newInput, RenderTexture* newOutput);
    void SetActive(bool pState);

protected:
    void OnLateUpdate() override;

private:
    Ref<RenderTexture> input, output;
};

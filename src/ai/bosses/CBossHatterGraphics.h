#pragma once
#include "engine/CExtendedBehaviour.h"

class Renderer;

// Something of the hatter's that comes and goes: his cube, his dice, each of his eyes.
class CBossHatterGraphics final : public CExtendedBehaviour {
    DESCRIBED(CBossHatterGraphics)

public:
    void Init();
    void OnStateChange(bool rendererActive);

private:
    std::vector<Ref<Renderer>> meshRenderers; // all below it
};

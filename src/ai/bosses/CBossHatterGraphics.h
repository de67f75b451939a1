#pragma once
#include "engine/CExtendedBehaviour.h"

class Renderer;

// A part of the hatter that can be shown and hidden: his cube, his dice, each of his eyes.
class CBossHatterGraphics final : public CExtendedBehaviour {
    DESCRIBED(CBossHatterGraphics)

public:
    void Init();
    void OnStateChange(bool rendererActive);

private:
    std::vector<Ref<Renderer>> meshRenderers; // all in the children
};

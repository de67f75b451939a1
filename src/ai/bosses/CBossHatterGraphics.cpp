/*
 * Collects the renderers below this object and switches them together, leaving the object itself
 * active. Init has to run before OnStateChange, which otherwise finds an empty list.
 */
#include "ai/bosses/CBossHatterGraphics.h"
#include "platform/render/Renderer.h"

DESCRIBE(CBossHatterGraphics, CExtendedBehaviour)
END

void CBossHatterGraphics::Init() {
    meshRenderers.clear();
    for (Renderer* renderer : AllInChildren<Renderer>(true))
        meshRenderers.emplace_back(renderer);
}

void CBossHatterGraphics::OnStateChange(bool rendererActive) {
    for (const Ref<Renderer>& renderer : meshRenderers)
        if (renderer)
            renderer->SetEnabled(rendererActive);
}

/*
 * Keeps an image on the current output of a post-process controller, which replaces its texture
 * when the quality changes.
 */
#include "hud/effects/CScreenRawImage.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/effects/CPostProcessController.h"
#include "platform/render/RenderTexture.h"
#include "platform/ui/TextureImage.h"

DESCRIBE(CScreenRawImage, CExtendedBehaviourBase)
    FIELDS(rawImage, postProcessSource)
    ATTRIBUTES(NEEDED(rawImage, postProcessSource))
END

void CScreenRawImage::OnStart() {
    postProcessSource->OnNewRtCreated += Bind<&CScreenRawImage::Show>(this);
    // The event only reports textures made after the subscription, so the present one is fetched
    // here.
    Show(postProcessSource->OutputRenderTexture());
}

void CScreenRawImage::Show(RenderTexture* texture) { rawImage->SetTexture(texture); }

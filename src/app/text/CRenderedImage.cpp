/*
 * Connects a camera to an image through one render texture: the camera draws into it and the image
 * shows it. The texture is taken on creation and released by the destructor.
 */
#include "app/text/CRenderedImage.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderTexture.h"

DESCRIBE(CRenderedImage, TextureImage)
    FIELDS(SubjectCamera, TextureSize)
    ATTRIBUTES(NEEDED(SubjectCamera))
END

CRenderedImage::~CRenderedImage() {
    // Null if OnCreate never ran.
    if (buffer)
        buffer->Release();
}

void CRenderedImage::OnCreate() {
    buffer = RenderTexture::Take(TextureSize[0], TextureSize[1], 24);
    SetTexture(buffer.Get());
    SubjectCamera->SetTarget(buffer.Get());
    TextureImage::OnCreate();
}

void CRenderedImage::SetEnabled(bool state) { SubjectCamera->SetEnabled(state); }

#pragma once
#include "platform/ui/Graphic.h"

// Shows a whole texture, for example a camera's image.
class TextureImage : public Graphic {
    DESCRIBED(TextureImage)

public:
    Texture* GetTexture() const;
    void SetTexture(Texture* newTexture);

    void Build(UiMesh& mesh) override;

private:
    // authored
    Ref<Texture> texture;
    float fadesBelow = 0; // height of the fade-out at its lower edge
};

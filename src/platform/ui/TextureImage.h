#pragma once
#include "platform/ui/Graphic.h"

// A whole texture, such as the picture of a camera.
class TextureImage : public Graphic {
    DESCRIBED(TextureImage)

public:
    Texture* GetTexture() const;
    void SetTexture(Texture* newTexture);

    void Build(UiMesh& mesh) override;

private:
    // authored
    Ref<Texture> texture;
    float fadesBelow = 0; // it ends softly at its lower edge, over this height
};

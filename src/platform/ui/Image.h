#pragma once
#include "platform/ui/Graphic.h"

class Sprite;

ENUM(ImageKind, uint8_t, Simple, Sliced, Filled)

// A sprite: stretched as a whole, by its border (corners keep their size), or from the left as far as it is filled.
class Image final : public Graphic {
    DESCRIBED(Image)

public:
    Sprite* GetSprite() const;
    void SetSprite(Sprite* newSprite);
    ImageKind Kind() const { return kind; }
    void SetKind(ImageKind newKind);
    float Fill() const { return fill; }
    void SetFill(float newFill); // held in 0..1
    Vec2 NaturalSize() const;    // of its sprite
    void SetNaturalSize();

    void Build(UiMesh& mesh) override;

private:
    void BuildSliced(UiMesh& mesh, const Rect& area, const Rect& coordinates, const Sprite& own);

    // authored
    Ref<Sprite> sprite;
    ImageKind kind = ImageKind::Simple;
    float fill = 1;
    bool keepsShape = false; // a whole sprite isn't stretched, but as large as it fits
};

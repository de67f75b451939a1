#pragma once
#include "platform/ui/Graphic.h"

class Sprite;

ENUM(ImageKind, uint8_t, Simple, Sliced, Filled)

// Draws a sprite: Simple stretches it, Sliced keeps the size of its corners, Filled shows its left part.
class Image final : public Graphic {
    DESCRIBED(Image)

public:
    Sprite* GetSprite() const;
    void SetSprite(Sprite* newSprite);
    ImageKind Kind() const { return kind; }
    float Fill() const { return fill; }
    void SetFill(float newFill); // clamped to 0..1
    Vec2 NaturalSize() const;    // of its sprite, in units
    void SetNaturalSize();

    void Build(UiMesh& mesh) override;

private:
    void BuildSliced(UiMesh& mesh, const Rect& area, const Rect& coordinates, const Sprite& own);

    // authored
    Ref<Sprite> sprite;
    ImageKind kind = ImageKind::Simple;
    float fill = 1;
    bool keepsShape = false; // Simple: keep the sprite's proportions instead of stretching it
};

#pragma once
#include "platform/ui/Graphic.h"

class Sprite;

// Draws a sprite, stretched to its rectangle. If the sprite has a border, its corners keep their size.
class Image final : public Graphic {
    DESCRIBED(Image)

public:
    Sprite* GetSprite() const;
    void SetSprite(Sprite* newSprite);
    bool IsSliced() const; // true: drawn in parts, so that the corners keep their size
    float Fill() const { return fill; }
    void SetFill(float newFill); // clamped to 0..1
    Vec2 NaturalSize() const;    // of its sprite, in units
    void SetNaturalSize();

    void Build(UiMesh& mesh) override;

private:
    void BuildSliced(UiMesh& mesh, const Rect& area, const Rect& coordinates, const Sprite& own);

    // authored
    Ref<Sprite> sprite;
    float fill = 1;          // below 1: show only this share of the sprite, from the left, and stretch its border, too
    bool keepsShape = false; // keep the sprite's proportions, unless it has a border
};

#pragma once
#include "platform/render/Texture.h"

// A part of a texture, for interface elements.
class Sprite : public Record {
    DESCRIBED(Sprite)

public:
    Texture* GetTexture() const { return texture.Get(); }
    void SetTexture(Texture* newTexture) { texture = newTexture; }
    Rect GetRect() const { return rect; } // pixels of the texture
    void SetRect(Rect newRect) { rect = newRect; }
    Vec4 Border() const { return border; } // parts that don't stretch: left, bottom, right, top
    void SetBorder(Vec4 newBorder) { border = newBorder; }
    Size GetSize() const { return {static_cast<int>(rect.width), static_cast<int>(rect.height)}; }
    Rect Coordinates() const; // in the texture, 0..1

private:
    // authored
    Ref<Texture> texture;
    Rect rect;
    Vec4 border;
};

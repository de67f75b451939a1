#pragma once
#include "platform/maths/Maths.h"
#include "platform/ui/FontFace.h"
#include <unordered_map>

class Texture;

// Texture with all recently drawn glyphs, each at its exact size on the screen.
class GlyphAtlas {
public:
    static GlyphAtlas& Instance();

    struct Glyph {
        int left = 0, bottom = 0, width = 0, height = 0; // pixels, from the pen on the baseline
        Rect coordinates;                                // in the texture, 0..1
    };
    // Null if the atlas is full.
    const Glyph* Find(const FontFace& face, uint32_t glyph, float pixels, int quarter, float outlineWidth);
    Texture* GetTexture();
    Rect WhitePoint() const; // a white pixel, for lines

    int Generation() const { return generation; } // rises when the atlas is cleared
    bool ResetIfFull();

private:
    static constexpr int side = 2048;
    struct Key {
        int face;
        uint32_t glyph;
        int size; // 1/64 pixels
        int16_t quarter;
        int16_t outlineWidth; // 1/64 pixels
        bool operator==(const Key&) const = default;
    };
    struct Hasher {
        size_t operator()(const Key& key) const;
    };
    bool Allocate(int width, int height, int& x, int& y);
    void Reset();

    Ref<Texture> texture;
    std::unordered_map<Key, Glyph, Hasher> glyphs;
    int rowX = 0, rowY = 0, rowHeight = 0;
    int generation = 0;
    bool isFull = false;
    GlyphBitmap bitmap;
};

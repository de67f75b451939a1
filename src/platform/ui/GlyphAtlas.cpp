/*
 * Draws a glyph once per size, shift and outline and keeps it in one texture, packed in rows. Find
 * returns a stored glyph, or draws it, takes a place from Allocate and uploads the pixels. When no
 * place is left it returns null but clears nothing, so coordinates already handed out stay valid
 * until ResetIfFull starts over and raises the generation.
 */
#include "platform/ui/GlyphAtlas.h"
#include "platform/render/Texture.h"

GlyphAtlas& GlyphAtlas::Instance() {
    static GlyphAtlas atlas;
    return atlas;
}

size_t GlyphAtlas::Hasher::operator()(const Key& key) const {
    uint64_t mix = static_cast<uint64_t>(key.face) << 24 ^ uint64_t(key.glyph) << 32;
    mix ^= uint64_t(static_cast<uint32_t>(key.size)) << 12 ^ uint64_t(static_cast<uint16_t>(key.quarter)) << 8 ^
           uint64_t(static_cast<uint16_t>(key.outlineWidth)) << 48;
    mix *= 0x9E3779B97F4A7C15u;
    return mix ^ mix >> 32;
}

Texture* GlyphAtlas::GetTexture() {
    if (!texture)
        Reset();
    return texture.Get();
}

void GlyphAtlas::Reset() {
    if (texture) {
        texture->SetPixels(0, 0, side, side, std::vector<uint8_t>(size_t(side) * side));
    } else {
        texture = Texture::White(side, side);
        texture->hasMipmaps = false;
    }
    // The lower left corner stays white, for lines.
    constexpr int corner = 4;
    texture->SetPixels(0, 0, corner, corner, std::vector<uint8_t>(corner * corner, 255));
    glyphs.clear();
    // Glyphs start two pixels beside the white corner, and a row height of at least 6 puts the
    // next row above it.
    rowX = 6;
    rowY = 0;
    rowHeight = 6;
    isFull = false;
    generation++;
}

// The middle of the 4 x 4 corner, so filtering between neighbours reads white pixels only.
Rect GlyphAtlas::WhitePoint() const { return {2.0f / side, 2.0f / side, 0, 0}; }

bool GlyphAtlas::ResetIfFull() {
    if (!isFull)
        return false;
    Reset();
    return true;
}

bool GlyphAtlas::Allocate(int width, int height, int& x, int& y) {
    // At x 2040, a glyph 10 wide would need 2051 of 2048 pixels, so it starts a new row.
    if (rowX + width + 1 > side) {
        rowX = 0;
        rowY += rowHeight;
        rowHeight = 0;
    }
    if (rowY + height + 1 > side || width + 1 > side)
        return false;
    x = rowX;
    y = rowY;
    rowX += width + 1; // one pixel between neighbours, or they would bleed into each other
    rowHeight = std::max(rowHeight, height + 1);
    return true;
}

const GlyphAtlas::Glyph* GlyphAtlas::Find(const FontFace& face, uint32_t glyph, float size, int quarter,
                                          float outlineWidth) {
    GetTexture();
    Key key{face.Id(), glyph, static_cast<int>(std::lround(size * 64)), static_cast<int16_t>(quarter),
            static_cast<int16_t>(std::lround(outlineWidth * 64))};
    auto known = glyphs.find(key);
    if (known != glyphs.end())
        return &known->second;
    face.Draw(glyph, size, static_cast<float>(quarter) / 4, outlineWidth, bitmap);
    Glyph entry{bitmap.left, bitmap.bottom, bitmap.width, bitmap.height, {}};
    // A space has no pixels. It is stored without a place, so it isn't drawn again.
    if (entry.width > 0) {
        int x = 0, y = 0;
        if (!Allocate(entry.width, entry.height, x, y)) {
            isFull = true;
            return nullptr;
        }
        texture->SetPixels(x, y, entry.width, entry.height, bitmap.coverage);
        entry.coordinates = {static_cast<float>(x) / side, static_cast<float>(y) / side,
                             static_cast<float>(entry.width) / side, static_cast<float>(entry.height) / side};
    }
    // Entries don't move when the map grows, so the pointer holds until Reset clears them.
    return &glyphs.emplace(key, entry).first->second;
}

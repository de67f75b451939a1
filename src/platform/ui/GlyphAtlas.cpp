#include "platform/ui/GlyphAtlas.h"
#include "platform/render/Texture.h"

GlyphAtlas& GlyphAtlas::Instance() {
    static GlyphAtlas sheet;
    return sheet;
}

size_t GlyphAtlas::Hasher::operator()(const Key& key) const {
    uint64_t mix = static_cast<uint64_t>(key.face) << 24 ^ uint64_t(key.glyph) << 32;
    mix ^= uint64_t(static_cast<uint32_t>(key.size)) << 12 ^ uint64_t(static_cast<uint16_t>(key.quarter)) << 8 ^
           uint64_t(static_cast<uint16_t>(key.rim)) << 48;
    mix *= 0x9E3779B97F4A7C15u;
    return mix ^ mix >> 32;
}

Texture* GlyphAtlas::GetTexture() {
    if (!texture)
        Begin();
    return texture.Get();
}

void GlyphAtlas::Begin() {
    if (texture) {
        texture->SetPixels(0, 0, side, side, std::vector<uint8_t>(size_t(side) * side));
    } else {
        texture = Texture::White(side, side);
        texture->hasMipmaps = false;
    }
    // The lower left corner stays filled.
    constexpr int corner = 4;
    texture->SetPixels(0, 0, corner, corner, std::vector<uint8_t>(corner * corner, 255));
    letters.clear();
    rowX = 6;
    rowY = 0;
    rowHeight = 6;
    isFull = false;
    generation++;
}

Rect GlyphAtlas::White() const { return {2.0f / side, 2.0f / side, 0, 0}; }

bool GlyphAtlas::BeginAnewIfFull() {
    if (!isFull)
        return false;
    Begin();
    return true;
}

bool GlyphAtlas::Place(int width, int height, int& x, int& y) {
    if (rowX + width + 1 > side) {
        rowX = 0;
        rowY += rowHeight;
        rowHeight = 0;
    }
    if (rowY + height + 1 > side || width + 1 > side)
        return false;
    x = rowX;
    y = rowY;
    rowX += width + 1; // neighbours don't bleed into each other
    rowHeight = std::max(rowHeight, height + 1);
    return true;
}

const GlyphAtlas::Letter* GlyphAtlas::Find(const FontFace& face, uint32_t glyph, float size, int quarter, float rim) {
    GetTexture();
    Key key{face.Id(), glyph, static_cast<int>(std::lround(size * 64)), static_cast<int16_t>(quarter),
            static_cast<int16_t>(std::lround(rim * 64))};
    auto known = letters.find(key);
    if (known != letters.end())
        return &known->second;
    face.Draw(glyph, size, static_cast<float>(quarter) / 4, rim, picture);
    Letter letter{picture.left, picture.bottom, picture.width, picture.height, {}};
    if (letter.width > 0) {
        int x = 0, y = 0;
        if (!Place(letter.width, letter.height, x, y)) {
            isFull = true;
            return nullptr;
        }
        texture->SetPixels(x, y, letter.width, letter.height, picture.coverage);
        letter.coordinates = {static_cast<float>(x) / side, static_cast<float>(y) / side,
                              static_cast<float>(letter.width) / side, static_cast<float>(letter.height) / side};
    }
    return &letters.emplace(key, letter).first->second;
}

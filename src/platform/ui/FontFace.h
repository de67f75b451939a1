#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

// A letter as an image of coverage, in pixels.
struct GlyphBitmap {
    int left = 0;   // from the pen to the first column
    int bottom = 0; // from the base line to the lowest row
    int width = 0, height = 0;
    std::vector<uint8_t> coverage; // the lowest row first
};

// What a shaped text is made of. Lengths are parts of the letters' size.
struct ShapedGlyph {
    uint32_t id = 0;
    int character = 0;  // the first one that it stands for
    float x = 0, y = 0; // how far it stands from the pen
    float advance = 0;
};

// One face of a font file: knows its letters, joins them to words and draws them.
class FontFace {
public:
    // Null: no such face. The bytes stay with the caller, and stay where they are.
    static std::unique_ptr<FontFace> Open(std::span<const uint8_t> bytes, int face);
    ~FontFace();

    bool Has(char32_t letter) const;
    int Id() const { return id; } // never that of an earlier face
    float CapitalHeight() const { return capitalHeight; }

    // Appends the letters for a run of one script, in reading order.
    void Shape(const char32_t* characters, int first, int count, const std::vector<std::string>& features,
               std::vector<ShapedGlyph>& glyphs) const;
    // At this many pixels, moved right by a part of a pixel; with a rim: only the line around it, this many pixels
    // wide.
    void Draw(uint32_t glyph, float pixels, float shift, float outlineWidth, GlyphBitmap& target) const;

private:
    FontFace() = default;
    FT_FaceRec_* face = nullptr;
    hb_font_t* shaper = nullptr;
    int id = 0;
    float perUnit = 0;
    float capitalHeight = 0.7f;
};

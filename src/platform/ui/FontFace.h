#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

// Rendered glyph: coverage per pixel.
struct GlyphBitmap {
    int left = 0;   // pixels from the pen to the first column
    int bottom = 0; // pixels from the baseline to the lowest row
    int width = 0, height = 0;
    std::vector<uint8_t> coverage; // lowest row first
};

// A glyph in a shaped text. Lengths are factors of the font size.
struct ShapedGlyph {
    uint32_t id = 0;
    int character = 0;  // index of the first character that it represents
    float x = 0, y = 0; // offset from the pen
    float advance = 0;
};

// One face of a font file: shapes text and renders glyphs.
class FontFace {
public:
    // Null: no such face. The bytes are not copied and must outlive the face.
    static std::unique_ptr<FontFace> Open(std::span<const uint8_t> bytes, int face);
    ~FontFace();

    bool Has(char32_t letter) const;
    int Id() const { return id; } // unique, also among destroyed faces
    float CapitalHeight() const { return capitalHeight; }

    // Appends the glyphs for a run of one script, in reading order.
    void Shape(const char32_t* characters, int first, int count, const std::vector<std::string>& features,
               std::vector<ShapedGlyph>& glyphs) const;
    // Renders a glyph at this size in pixels, shifted right by a fraction of a pixel. It grows by the outline width on
    // all sides.
    void Draw(uint32_t glyph, float pixels, float shift, float outlineWidth, GlyphBitmap& target) const;

private:
    FontFace() = default;
    FT_FaceRec_* face = nullptr;
    hb_font_t* shaper = nullptr;
    int id = 0;
    float perUnit = 0;
    float capitalHeight = 0.7f;
};

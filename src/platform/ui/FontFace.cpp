/*
 * Opens a font from memory twice, with FreeType to render glyphs and with HarfBuzz to shape text;
 * both read the caller's bytes in place. Shape turns characters into glyph ids with positions as
 * factors of the font size, and Draw renders such an id at a size in pixels. The library, stroker
 * and buffer are shared by all faces, and Draw also sets the size in its face, so calls must not
 * overlap on several threads.
 */
#include "platform/ui/FontFace.h"
#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H

// These three are never freed: fonts may be destroyed after all other statics.
namespace {
FT_Library Library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

FT_Stroker Stroker() {
    static FT_Stroker stroker = [] {
        FT_Stroker made = nullptr;
        FT_Stroker_New(Library(), &made);
        return made;
    }();
    return stroker;
}

hb_buffer_t* Buffer() {
    static hb_buffer_t* buffer = hb_buffer_create();
    return buffer;
}
} // namespace

std::unique_ptr<FontFace> FontFace::Open(std::span<const uint8_t> bytes, int face) {
    static int lastId = 0;
    std::unique_ptr<FontFace> made(new FontFace());
    made->id = ++lastId;
    // Faces without outlines are refused, and 0 units would break the division below. The
    // destructor closes a face that was opened before such a return.
    if (FT_New_Memory_Face(Library(), bytes.data(), static_cast<FT_Long>(bytes.size()), face, &made->face) ||
        !FT_IS_SCALABLE(made->face) || made->face->units_per_EM == 0)
        return nullptr;
    hb_blob_t* blob = hb_blob_create(reinterpret_cast<const char*>(bytes.data()), static_cast<unsigned>(bytes.size()),
                                     HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* shapingFace = hb_face_create(blob, static_cast<unsigned>(face));
    made->shaper = hb_font_create(shapingFace); // uses font units
    hb_face_destroy(shapingFace);
    hb_blob_destroy(blob);
    made->perUnit = 1.0f / static_cast<float>(made->face->units_per_EM);
    auto* sizes = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(made->face, FT_SFNT_OS2));
    if (sizes && sizes->version >= 2 && sizes->sCapHeight > 0)
        made->capitalHeight = static_cast<float>(sizes->sCapHeight) * made->perUnit;
    return made;
}

FontFace::~FontFace() {
    if (shaper)
        hb_font_destroy(shaper);
    if (face)
        FT_Done_Face(face);
}

bool FontFace::Has(char32_t letter) const { return FT_Get_Char_Index(face, letter) != 0; }

void FontFace::Shape(const char32_t* characters, int first, int count, const std::vector<std::string>& features,
                     std::vector<ShapedGlyph>& glyphs) const {
    hb_buffer_t* buffer = Buffer();
    hb_buffer_clear_contents(buffer);
    hb_buffer_set_cluster_level(buffer, HB_BUFFER_CLUSTER_LEVEL_MONOTONE_CHARACTERS);
    // The run is passed as a text of its own, so its clusters start at 0 and first is added again
    // below: cluster 2 in a run from 10 is character 12.
    hb_buffer_add_codepoints(buffer, reinterpret_cast<const hb_codepoint_t*>(characters + first), count, 0, count);
    hb_buffer_guess_segment_properties(buffer);
    // The guess supplies script and language. The direction is then forced, so glyphs follow the
    // order of the characters in every script.
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    std::array<hb_feature_t, 8> shapingFeatures;
    unsigned featureCount = 0;
    // A feature that can't be parsed leaves its slot to the next one; after eight valid ones the
    // rest is ignored.
    for (const std::string& feature : features)
        if (featureCount < shapingFeatures.size() &&
            hb_feature_from_string(feature.data(), static_cast<int>(feature.size()), &shapingFeatures[featureCount]))
            featureCount++;
    hb_shape(shaper, buffer, shapingFeatures.data(), featureCount);

    unsigned length = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &length);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &length);
    for (unsigned i = 0; i < length; i++)
        glyphs.push_back({infos[i].codepoint, first + static_cast<int>(infos[i].cluster),
                          static_cast<float>(positions[i].x_offset) * perUnit,
                          static_cast<float>(positions[i].y_offset) * perUnit,
                          static_cast<float>(positions[i].x_advance) * perUnit});
}

void FontFace::Draw(uint32_t glyph, float pixels, float shift, float outlineWidth, GlyphBitmap& target) const {
    target.width = target.height = 0;
    target.coverage.clear();
    // FreeType takes 1/64 points, and at 72 dpi a point is a pixel: 12.5 pixels become 800.
    FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(std::lround(pixels * 64)), 72, 72);
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE || face->glyph->outline.n_points == 0)
        return;
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face->glyph, &shape))
        return;
    if (outlineWidth > 0) {
        FT_Stroker_Set(Stroker(), static_cast<FT_Fixed>(std::lround(outlineWidth * 64)), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        // Keeps the outer border only, so the shape stays filled and grows by the outline width on
        // each side. The old glyph is freed and replaced.
        FT_Glyph_StrokeBorder(&shape, Stroker(), 0, 1);
    }
    FT_Vector move{static_cast<FT_Pos>(std::lround(shift * 64)), 0};
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, &move, 1) == 0) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& bitmap = drawn->bitmap;
        target.left = drawn->left;
        target.width = static_cast<int>(bitmap.width);
        target.height = static_cast<int>(bitmap.rows);
        // The top is counted from the baseline to the upper edge: with top 9 and 12 rows, the
        // bottom is at -3.
        target.bottom = drawn->top - target.height;
        target.coverage.resize(static_cast<size_t>(target.width) * static_cast<size_t>(target.height));
        // FreeType puts the top row first here, so the rows are copied in reverse: of 12 rows, row
        // 0 comes from row 11.
        for (int row = 0; row < target.height; row++)
            std::copy_n(bitmap.buffer + (target.height - 1 - row) * bitmap.pitch, target.width,
                        target.coverage.begin() + row * target.width);
    }
    FT_Done_Glyph(shape);
}

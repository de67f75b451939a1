/*
 * Displays a text by turning its cached layout into quads for the outline, the glyphs and the
 * underlines. Measure reads the text at the authored size to learn its widths; Layout then picks
 * the size for the current width, reads again if that differs, and breaks the lines. Drawing, hit
 * tests and overflow checks go through Layout, so the cache is brought up to date on demand.
 * Changes that affect widths discard the layout, while a change of outline colour or pixel scale
 * only marks the element dirty.
 */
#include "platform/ui/Text.h"
#include "platform/core/Change.h"
#include "platform/render/Texture.h"
#include "platform/ui/Font.h"
#include "platform/ui/GlyphAtlas.h"
#include "platform/ui/Layout.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/TextLayout.h"

DESCRIBE(Text, Graphic)
    FIELDS(text, font, fontSize, alignment, underlay, wraps, plain)
END

// The last layout, and the values that it was made for.
struct Text::CachedLayout {
    void Read(const Text& text, float newSize) {
        layout.Read(text.text, text.font.Get(), newSize, text.plain);
        size = newSize;
        // The lines still belong to the old characters until Break is called, so the width must
        // not count as done.
        availableWidth.reset();
    }

    TextLayout layout;
    bool isRead = false;
    // Lets a change of the fonts make the layout stale although the text is the same.
    int fontVersion = 0;
    float size = 0;      // font size, may be smaller than authored to fit
    float fullWidth = 0; // at the authored size, without automatic line breaks
    float widestWord = 0;
    // Empty until the lines are broken for a real width.
    std::optional<float> availableWidth;
};

static constexpr float outlineShare = 0.075f; // outline width as a factor of the font size

Text::Text() : cached(std::make_unique<CachedLayout>()) {}
Text::~Text() = default;

void Text::MarkTextChanged() {
    cached->isRead = false;
    MarkDirty();
    // Before "::" the name Layout finds the class, not the method of Text.
    Layout::ContentChanged(*this);
}
void Text::OnFields() {
    Graphic::OnFields();
    MarkTextChanged();
}

void Text::SetText(std::string_view newText) {
    if (Change(text, newText))
        MarkTextChanged();
}
Font* Text::GetFont() const { return font.Get(); }
void Text::SetFont(Font* newFont) {
    if (Change(font, newFont))
        MarkTextChanged();
}
void Text::SetFontSize(float newSize) {
    if (Change(fontSize, newSize))
        MarkTextChanged();
}
void Text::SetUnderlay(const Color& newColor) {
    // The outline doesn't change any widths, so the layout stays valid.
    if (Change(underlay, newColor))
        MarkDirty();
}
void Text::SetPlain(bool on) {
    if (Change(plain, on))
        MarkTextChanged();
}

void Text::Measure() const {
    CachedLayout& last = *cached;
    if (last.isRead && last.fontVersion == Font::Version())
        return;
    last.Read(*this, fontSize);
    // Without a width, indents in percent count as 0 in the full width.
    last.layout.Break(-1);
    last.fullWidth = last.layout.Width();
    last.widestWord = last.layout.WidestWord();
    last.isRead = true;
    last.fontVersion = Font::Version();
}

// If a word is too wide, the font size is reduced down to the smallest readable one before the word is broken.
float Text::SizeFor(float availableWidth) const {
    constexpr float smallest = 30, tolerance = 0.1f;
    // Wrapping text needs room only for its widest word, other text for its whole line.
    float needed = wraps ? cached->widestWord : cached->fullWidth;
    if (availableWidth <= 0 || needed <= availableWidth + tolerance || fontSize <= smallest)
        return fontSize;
    // A size of 40 that needs 125 units but has 100 becomes 32; with 60 units the result would be
    // 19, so 30 is used.
    return std::max(std::floor(fontSize * availableWidth / needed), smallest);
}

const TextLayout& Text::Layout() const {
    // Must come first: if it reads the text again, it clears the stored width that is compared
    // below.
    Measure();
    CachedLayout& last = *cached;
    float availableWidth = GetRectTransform().GetRect().width;
    if (last.availableWidth == availableWidth)
        return last.layout;
    // Compared with the size of the present glyphs, so the text also grows back when the element
    // gets wider. At the same size, only the lines are broken again.
    if (float size = SizeFor(availableWidth); size != last.size)
        last.Read(*this, size);
    last.layout.Break(wraps ? availableWidth : -1);
    last.availableWidth = availableWidth;
    return last.layout;
}

float Text::PreferredHeight() const { return Layout().Height(); }
float Text::PreferredWidth() const {
    Measure();
    return cached->fullWidth;
}

int Text::FirstHidden() const {
    Rect rect = GetRectTransform().GetRect();
    return Layout().FirstOutside({rect.width, rect.height});
}
bool Text::Overflows() const { return FirstHidden() >= 0; }
bool Text::CutsWords() const {
    // Sets the size and the available width that are used below.
    Layout();
    constexpr float tolerance = 0.1f;
    // The widest word was measured at fontSize, so both sides are multiplied by it instead of
    // dividing. A word of 500 at size 40 is 375 wide at size 30 and is cut in a width of 300:
    // 15000 > 12004.
    return wraps && cached->widestWord * cached->size > fontSize * (*cached->availableWidth + tolerance);
}
int Text::CharacterCount() const { return static_cast<int>(Layout().Characters().size()); }

Vec2 Text::LineStart(int line) const {
    const TextLayout& layout = Layout();
    const auto& one = layout.Lines()[static_cast<size_t>(line)];
    Rect rect = GetRectTransform().GetRect();
    // The layout counts y down and the rectangle counts it up. An AlignmentY of 1 puts the text at
    // the top; 0.5 leaves half of the free height above it.
    float top = rect.Top() - (rect.height - layout.Height()) * (1 - AlignmentY(alignment));
    return {rect.x + (rect.width - one.width) * AlignmentX(alignment), top - one.baseline};
}

Rect Text::CharacterRect(int index) const {
    const TextLayout& layout = Layout();
    const auto& character = layout.Characters()[static_cast<size_t>(index)];
    const auto& line = layout.Lines()[character.line];
    Vec2 start = LineStart(character.line);
    // Goes from the baseline up to the top of the line, then down by its height: with a baseline
    // 40 below the top and a height of 52, the lower edge is 12 below the baseline.
    return {start.x + character.x, start.y + line.baseline - line.top - line.height, character.width, line.height};
}

std::array<Vec3, 4> Text::CharacterCorners(int index) const {
    // An index outside the text gives the corners of an empty rectangle instead of reading past
    // the characters.
    const bool exists = index >= 0 && index < CharacterCount();
    return GetRectTransform().Corners(exists ? CharacterRect(index) : Rect{});
}

int Text::CharacterAt(Vec2 local) const {
    for (int i = 0; i < CharacterCount(); i++)
        if (CharacterRect(i).Contains(local))
            return i;
    return -1;
}

std::string Text::LinkAt(Vec2 screenPoint) const {
    int index = CharacterAt(GetRectTransform().ToLocal(screenPoint));
    if (index < 0)
        return {};
    const TextLayout& layout = Layout();
    int link = layout.StyleOf(layout.Characters()[static_cast<size_t>(index)]).link;
    return link >= 0 ? layout.Link(link) : std::string();
}

const Material* Text::EffectiveMaterial() const {
    const Material* own = GetMaterial();
    return own || !font ? own : font->GetMaterial();
}

// At rest, glyphs are rendered at exactly their size on the screen. While an element is being scaled, a few fixed sizes
// are used.
void Text::SetPixelScale(float canvasScale, float ownScale) {
    float ratio = canvasScale > 0 ? ownScale / canvasScale : 0;
    // Keeps the last scale for an element shrunk to almost nothing, and keeps zero out of the
    // logarithm.
    if (ratio < 0.01f)
        return;
    if (std::abs(ratio - 1) > 0.002f)
        ratio = std::exp2(std::ceil(std::log2(ratio) * 4 - 0.01f) / 4);
    else
        ratio = 1;
    // The mesh holds coordinates in the atlas, so a new generation needs a new mesh even at the
    // same scale.
    if (pixelScale == canvasScale * ratio && atlasGeneration == GlyphAtlas::Instance().Generation())
        return;
    pixelScale = canvasScale * ratio;
    MarkDirty();
}

void Text::Build(UiMesh& mesh) {
    mesh.texture = GlyphAtlas::Instance().GetTexture();
    mesh.isText = true;
    // Noted before the glyphs are looked up: if the generation changes meanwhile, the next
    // SetPixelScale sees the difference and marks the text dirty again.
    atlasGeneration = GlyphAtlas::Instance().Generation();
    const bool hasOutline = underlay.a > 0;
    mesh.Reserve(Layout().Glyphs().size() * (hasOutline ? 2 : 1));
    // All outlines go before all letters, so the outline of one letter doesn't cover its
    // neighbour.
    if (hasOutline)
        AddGlyphs(mesh, true);
    AddGlyphs(mesh, false);
    AddUnderlines(mesh);
}

static Color ColorOf(const TextLayout::Style& style, const Color& own) {
    // The alphas are multiplied, so coloured parts fade together with the text: 0.5 in a text of
    // 0.8 gives 0.4.
    return style.color.a < 0 ? own : Color{style.color.r, style.color.g, style.color.b, style.color.a * own.a};
}

// Positions are turned into pixels, snapped there and divided by pixelScale again, so the quads
// match the pixels of the bitmaps.
void Text::AddGlyphs(UiMesh& mesh, bool asOutline) const {
    const TextLayout& layout = Layout();
    GlyphAtlas& atlas = GlyphAtlas::Instance();
    int line = -1;
    Vec2 start;
    for (const auto& glyph : layout.Glyphs()) {
        const auto& character = layout.Characters()[static_cast<size_t>(glyph.character)];
        const auto& style = layout.StyleOf(character);
        if (character.line != line) {
            line = character.line;
            start = LineStart(line);
        }
        float pixels = style.size * pixelScale;
        float x = (start.x + character.x + glyph.x) * pixelScale;
        // Small glyphs would be spaced unevenly at whole pixels, so they are placed at quarter pixels.
        float whole = pixels < 32 ? std::floor(x) : std::round(x);
        // At x = 10.6 the whole pixel is 10 and the quarter is 2.
        int quarter = pixels < 32 ? static_cast<int>((x - whole) * 4) : 0;
        // The outline is at least one pixel wide: 3 at 40 pixels, and 1 instead of 0.75 at 10.
        float outlineWidth = asOutline ? std::max(1.0f, pixels * outlineShare) : 0;
        const GlyphAtlas::Glyph* bitmap = atlas.Find(*glyph.face, glyph.id, pixels, quarter, outlineWidth);
        if (!bitmap || bitmap->width == 0)
            continue;
        float y = std::round((start.y + glyph.y) * pixelScale);
        Rect rect{(whole + static_cast<float>(bitmap->left)) / pixelScale,
                  (y + static_cast<float>(bitmap->bottom)) / pixelScale, static_cast<float>(bitmap->width) / pixelScale,
                  static_cast<float>(bitmap->height) / pixelScale};
        Color color = asOutline ? Color{underlay.r, underlay.g, underlay.b, underlay.a * GetColor().a}
                                : ColorOf(style, GetColor());
        mesh.AddQuad(rect, bitmap->coordinates, color);
    }
}

// For links and <u>.
void Text::AddUnderlines(UiMesh& mesh) const {
    const TextLayout& layout = Layout();
    for (const auto& line : layout.Lines())
        for (int i = line.first, end = 0; i < line.end; i = end) {
            const auto& first = layout.Characters()[static_cast<size_t>(i)];
            const auto& style = layout.StyleOf(first);
            float right = first.x + first.width;
            for (end = i + 1; end < line.end; end++) {
                const auto& next = layout.Characters()[static_cast<size_t>(end)];
                if (next.style != first.style)
                    break;
                right = next.x + next.width;
            }
            // The line's width leaves out trailing spaces, so the underline ends at the last
            // visible letter. A run of only such spaces gets none.
            right = std::min(right, line.width);
            if (!style.isUnderlined || right <= first.x)
                continue;
            Vec2 start = LineStart(first.line);
            // A whole number of pixels, at least one: size 40 at scale 1 gives 2.4, so 2.
            float thickness = std::max(1.0f, std::round(style.size * pixelScale * 0.06f)) / pixelScale;
            float y = std::round((start.y - style.size * 0.14f) * pixelScale) / pixelScale - thickness;
            // The white point of the atlas lets underlines share the texture of the glyphs.
            mesh.AddQuad({start.x + first.x, y, right - first.x, thickness}, GlyphAtlas::Instance().WhitePoint(),
                         ColorOf(style, GetColor()));
        }
}

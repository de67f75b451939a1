#pragma once
#include "platform/ui/Align.h"
#include "platform/ui/Graphic.h"
#include <array>

class Font;
class TextLayout;

// Words in any of the game's languages, measured truly without a window.
//
// Tags: <color=#RRGGBB> or <color=name>, <size=40> or <size=80%>, <u>, <br>, <indent=40>, <link=address>. Each but
// br ends with its own </tag>.
class Text final : public Graphic {
    DESCRIBED(Text)

public:
    Text();
    ~Text() override;

    const std::string& GetText() const { return text; }
    void SetText(std::string_view newText);
    Font* GetFont() const;
    void SetFont(Font* newFont);
    void SetFontSize(float newSize);
    void SetAlignment(Align newAlignment);
    // Drawn as a rim behind the letters; transparent: none.
    void SetUnderlay(const Color& newColor);
    void SetWraps(bool on);
    // Shows tags as they stand, for names that players chose.
    bool IsPlain() const { return plain; }
    void SetPlain(bool on);

    float PreferredHeight() const; // at the present width
    float PreferredWidth() const;  // at its full size, on as few lines as the text itself asks for
    bool Overflows() const;
    bool CutsWords() const; // since none of the sizes that one can read has room for them
    // The first character that does not fit; -1: all fit. Characters count without tags.
    int FirstHidden() const;
    int CharacterCount() const;
    // In the world: lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> CharacterCorners(int character) const;
    std::string LinkAt(Vec2 screenPoint) const; // empty: none there

    void Build(UiMesh& mesh) override;

protected:
    void OnFields() override;

private:
    struct CachedLayout;
    const TextLayout& Layout() const; // at the present width
    void Measure() const;
    float SizeFor(float availableWidth) const;
    Vec2 LineStart(int line) const;          // its beginning on the base line, from the pivot
    int CharacterAt(Vec2 local) const;       // -1: none there
    Rect CharacterRect(int character) const; // from the pivot
    void MarkTextChanged();
    const Material* EffectiveMaterial() const override; // its own, or else its font's
    void SetPixelScale(float canvasScale, float ownScale) override;
    void AddGlyphs(UiMesh& mesh, bool asOutline) const;
    void AddUnderlines(UiMesh& mesh) const;

    // authored
    std::string text;
    Ref<Font> font;
    float fontSize = 40;
    Align alignment = Align::Center;
    Color underlay = Color::clear;
    bool wraps = true;
    bool plain = false;

    mutable std::unique_ptr<CachedLayout> cached;
    float pixelScale = 1; // pixels in a unit for which the letters are drawn
    int atlasGeneration = 0;
};

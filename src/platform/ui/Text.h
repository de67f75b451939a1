#pragma once
#include "platform/ui/Align.h"
#include "platform/ui/Graphic.h"
#include <array>

class Font;
class TextLayout;

// Text in any language of the game. Its size can be measured without a window.
//
// Tags: <color=#RRGGBB> or <color=name>, <size=40> or <size=80%>, <u>, <br>, <indent=40>, <link=address>. All but br
// need a closing tag.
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
    // Colour of the outline; transparent: none.
    void SetUnderlay(const Color& newColor);
    // Shows tags as text, for example in player names.
    void SetPlain(bool on);

    float PreferredHeight() const; // at the current width
    float PreferredWidth() const;  // at the authored font size, without automatic line breaks
    bool Overflows() const;
    bool CutsWords() const; // true if a word is too wide even at the smallest readable size
    // Index of the first character that doesn't fit; -1: all fit. Tags are not counted.
    int FirstHidden() const;
    int CharacterCount() const;
    // In world space: lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> CharacterCorners(int character) const;
    std::string LinkAt(Vec2 screenPoint) const; // empty: no link there

    void Build(UiMesh& mesh) override;

protected:
    void OnFields() override;

private:
    struct CachedLayout;
    const TextLayout& Layout() const; // for the current width
    void Measure() const;
    float SizeFor(float availableWidth) const;
    Vec2 LineStart(int line) const;          // on the baseline, relative to the pivot
    int CharacterAt(Vec2 local) const;       // -1: none
    Rect CharacterRect(int character) const; // relative to the pivot
    void MarkTextChanged();
    const Material* EffectiveMaterial() const override; // its own or its font's
    void SetPixelScale(float canvasScale, float ownScale) override;
    void AddGlyphs(UiMesh& mesh, bool asOutline) const;
    void AddUnderlines(UiMesh& mesh) const;

    // authored
    std::string text;
    Ref<Font> font;
    float fontSize = 40;
    Align alignment = Align::Center;
    Color underlay = Color::clear;
    bool wraps = false; // false: one line, whose letters shrink if it is too long
    bool plain = false;

    mutable std::unique_ptr<CachedLayout> cached;
    float pixelScale = 1; // pixels per unit that the glyphs are rendered for
    int atlasGeneration = 0;
};

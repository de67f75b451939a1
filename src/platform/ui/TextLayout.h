#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <string_view>
#include <vector>

class Font;
class FontFace;

// A text as letters on lines: read with its tags, joined by its fonts, wrapped to a width. Lengths are interface units;
// heights count down from the top of the first line.
class TextLayout {
public:
    struct Style {
        Color color; // opacity below 0: the text's own
        float size = 0;
        float indent = 0;
        float indentShare = 0; // of the text's width
        int link = -1;
        bool isUnderlined = false;
        bool operator==(const Style&) const = default;
    };
    struct Character {
        char32_t letter = 0;
        uint16_t style = 0;
        uint16_t line = 0;
        bool isJoined = false; // to the one before: no line begins here
        float x = 0;           // from the line's beginning
        float width = 0;
    };
    struct Glyph {
        const FontFace* face;
        uint32_t id;
        int character;
        float x, y; // from its character and from the base line
    };
    struct Line {
        int first = 0, end = 0; // characters
        float width = 0;        // without blanks at its end
        float top = 0, height = 0, baseline = 0;
    };

    void Read(std::string_view text, const Font* font, float size, bool plain);
    void Break(float width); // below 0: only where the text itself does

    float Width() const;      // of the longest line
    float WidestWord() const; // of what no line break may cut
    float Height() const;
    // The first character that leaves a rectangle of this size; -1: all fit.
    int FirstOutside(Vec2 size) const;

    const std::vector<Character>& Characters() const { return characters; }
    const std::vector<Glyph>& Glyphs() const { return glyphs; }
    const std::vector<Line>& Lines() const { return lines; }
    const Style& StyleOf(const Character& character) const { return styles[character.style]; }
    const std::string& Link(int index) const { return links[static_cast<size_t>(index)]; }

private:
    friend class TagReader;
    void Shape(const Font& font);
    void AddLine(int first, int end);
    bool MayBreakBefore(int character) const;
    float IndentOf(int character) const; // no further left may it stand

    float size = 0;
    float availableWidth = 0; // the width that it was broken for
    float capitalHeight = 0.7f;
    std::vector<Style> styles;
    std::vector<std::string> links;
    std::vector<Character> characters;
    std::vector<Glyph> glyphs;
    std::vector<Line> lines;
};

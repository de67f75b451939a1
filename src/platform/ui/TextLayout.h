#pragma once
#include "platform/maths/Maths.h"
#include <string>
#include <string_view>
#include <vector>

class Font;
class FontFace;

// Splits a text into glyphs on lines: parses the tags, shapes the text and breaks the lines. Lengths are in interface
// units; y counts down from the top of the first line.
class TextLayout {
public:
    struct Style {
        Color color; // alpha below 0: the text's own colour
        float size = 0;
        float indent = 0;
        float indentShare = 0; // factor of the text's width
        int link = -1;
        bool isUnderlined = false;
        bool operator==(const Style&) const = default;
    };
    struct Character {
        char32_t letter = 0;
        uint16_t style = 0;
        uint16_t line = 0;
        bool isJoined = false; // belongs to the previous character: no line break between them
        float x = 0;           // from the start of the line
        float width = 0;
    };
    struct Glyph {
        const FontFace* face;
        uint32_t id;
        int character;
        float x, y; // relative to its character and the baseline
    };
    struct Line {
        int first = 0, end = 0; // character indices
        float width = 0;        // without trailing spaces
        float top = 0, height = 0, baseline = 0;
    };

    void Read(std::string_view text, const Font* font, float size, bool plain);
    void Break(float width); // negative: no automatic line breaks

    float Width() const;      // of the widest line
    float WidestWord() const; // widest part without a possible line break
    float Height() const;
    // Index of the first character outside a rectangle of this size; -1: all fit.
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
    float IndentOf(int character) const; // smallest x that the character may have

    float size = 0;
    float availableWidth = 0; // width of the last Break
    float capitalHeight = 0.7f;
    std::vector<Style> styles;
    std::vector<std::string> links;
    std::vector<Character> characters;
    std::vector<Glyph> glyphs;
    std::vector<Line> lines;
};

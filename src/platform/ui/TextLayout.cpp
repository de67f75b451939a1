/*
 * Lays out a text in two steps. Read has the tags parsed into characters with styles, then shapes
 * them into glyphs and widths; Break distributes the characters over lines and may be repeated for
 * other widths without shaping again. The characters connect both steps: shaping sets their width
 * and isJoined, and AddLine sets their line and x. After a Read, the lines are valid only once
 * Break has been called.
 */
#include "platform/ui/TextLayout.h"
#include "platform/ui/Font.h"
#include "platform/ui/FontFace.h"
#include "platform/ui/Graphemes.h"
#include "platform/ui/LineBreaks.h"
#include "platform/ui/TagReader.h"

static constexpr float lineHeight = 1.3f; // factor of the font size
static constexpr float tolerance = 0.02f; // for rounding errors in sums of widths

void TextLayout::Read(std::string_view text, const Font* font, float newSize, bool plain) {
    // Set before the tags are read, because sizes in percent refer to it.
    size = newSize;
    TagReader(*this).Read(text, plain);
    glyphs.clear();
    // Without a font face the characters remain, with a width of 0 and no glyphs.
    if (font && font->Face()) {
        capitalHeight = font->Face()->CapitalHeight();
        Shape(*font);
    }
}

// Accents, spaces and joiners take the font of the previous character.
static bool KeepsFontOfPrevious(char32_t c) {
    return IsCombiningMark(c) || LineBreaks::IsBlank(c) || (c >= 0x200B && c <= 0x200F);
}

// If a font lacks one character of a word, its complete version writes the whole word, or the word would look uneven.
static void KeepWordsWhole(const std::vector<char32_t>& text, std::vector<const Font*>& fonts) {
    auto follow = [&](size_t i, size_t neighbour) {
        const Font* whole = fonts[i]->Whole();
        if (whole && fonts[neighbour] == whole && whole->HasLetter(text[i]) && !LineBreaks::IsBlank(text[i]) &&
            !LineBreaks::IsBlank(text[neighbour]))
            fonts[i] = whole;
    };
    // Two passes spread the complete font from the lacking character to both ends of the word: if
    // only the third of five letters has it, the first pass changes the fourth and fifth, the
    // second pass the second and first. Blanks stop the spread.
    for (size_t i = 1; i < fonts.size(); i++)
        follow(i, i - 1);
    for (size_t i = fonts.size(); i-- > 1;)
        follow(i - 1, i);
}

// Runs of one font and style are shaped together, because glyphs depend on their neighbours.
void TextLayout::Shape(const Font& font) {
    // The buffers are kept between calls to save allocations, so calls must not overlap.
    static std::vector<char32_t> run;
    static std::vector<const Font*> fonts;
    static std::vector<ShapedGlyph> shaped;
    auto count = static_cast<int>(characters.size());
    run.clear();
    fonts.clear();
    for (const Character& character : characters)
        run.push_back(character.letter == '\n' ? U' ' : character.letter);
    for (const char32_t letter : run) {
        const Font* found = fonts.empty() ? nullptr : fonts.back();
        if (!found || !KeepsFontOfPrevious(letter) || !found->HasLetter(letter))
            found = font.For(letter);
        // If no font has the character, the text's own font still gets it, so the entry is never
        // null.
        fonts.push_back(found ? found : &font);
    }
    KeepWordsWhole(run, fonts);
    for (int first = 0, end = 0; first < count; first = end) {
        const Font* own = fonts[static_cast<size_t>(first)];
        uint16_t style = characters[static_cast<size_t>(first)].style;
        for (end = first + 1; end < count; end++)
            if (fonts[static_cast<size_t>(end)] != own || characters[static_cast<size_t>(end)].style != style)
                break;
        shaped.clear();
        // The whole text is passed with a range, and the glyphs come back with indices into the
        // whole text.
        own->Face()->Shape(run.data(), first, end - first, own->Features(), shaped);
        float scale = styles[style].size;
        for (int i = first; i < end; i++)
            characters[static_cast<size_t>(i)].isJoined = true;
        float pen = 0;
        int cluster = -1;
        for (const ShapedGlyph& glyph : shaped) {
            Character& character = characters[static_cast<size_t>(glyph.character)];
            if (glyph.character != cluster) {
                cluster = glyph.character;
                character.isJoined = false;
                // Glyph positions are relative to their character, so that Break can move
                // characters without touching the glyphs.
                pen = 0;
            }
            glyphs.push_back({own->Face(), glyph.id, glyph.character, (pen + glyph.x) * scale, glyph.y * scale});
            pen += glyph.advance;
            character.width += glyph.advance * scale;
        }
    }
    for (Character& character : characters)
        if (character.letter == '\n')
            character.width = 0;
}

bool TextLayout::MayBreakBefore(int i) const {
    auto at = [&](int index) -> const Character& { return characters[static_cast<size_t>(index)]; };
    return i > 0 && !at(i).isJoined &&
           LineBreaks::IsAllowed(i > 1 ? at(i - 2).letter : 0, at(i - 1).letter, at(i).letter);
}

float TextLayout::IndentOf(int i) const {
    const Style& style = StyleOf(characters[static_cast<size_t>(i)]);
    return style.indent + style.indentShare * std::max(availableWidth, 0.0f);
}

// Fills each line as far as possible. lastBreak is the latest allowed break on the current line,
// and equals first while there is none.
void TextLayout::Break(float width) {
    lines.clear();
    availableWidth = width;
    auto count = static_cast<int>(characters.size());
    int first = 0, lastBreak = 0;
    float x = 0;
    for (int i = 0; i < count; i++) {
        const Character& character = characters[static_cast<size_t>(i)];
        if (character.letter == '\n') {
            // The line feed belongs to the line that it ends. After one at the end of the text,
            // the last AddLine adds an empty line.
            AddLine(first, i + 1);
            first = lastBreak = i + 1;
            x = 0;
            continue;
        }
        if (i > first && MayBreakBefore(i))
            lastBreak = i;
        x = std::max(x, IndentOf(i));
        bool isTooLong =
            width >= 0 && x + character.width > width + tolerance && !LineBreaks::IsBlank(character.letter);
        // The check i > first leaves at least one character on each line, so the loop always
        // advances. A joined character without an earlier break stays on the line, even if it is
        // too long.
        if (isTooLong && i > first && (lastBreak > first || !character.isJoined)) {
            int end = lastBreak > first ? lastBreak : i; // a word wider than the line is broken
            // With 10 characters and a break before index 9, the break moves to 8 if it is allowed
            // there.
            if (end == count - 1 && end - 1 > first && MayBreakBefore(end - 1))
                end--; // the last line never consists of a single character
            AddLine(first, end);
            first = lastBreak = end;
            x = 0;
            // Goes back to the break, because the characters after it must be measured again from
            // the start of the new line.
            i = end - 1;
            continue;
        }
        x += character.width;
    }
    AddLine(first, count);
}

void TextLayout::AddLine(int first, int end) {
    Line line{first, end, 0, lines.empty() ? 0 : lines.back().top + lines.back().height, 0, 0};
    float x = 0, largest = 0;
    for (int i = first; i < end; i++) {
        Character& character = characters[static_cast<size_t>(i)];
        character.line = static_cast<uint16_t>(lines.size());
        // Must follow the same indent rule as Break, or lines would come out wider than was
        // checked there.
        character.x = x = std::max(x, IndentOf(i));
        x += character.width;
        if (!LineBreaks::IsBlank(character.letter) && character.letter != '\n')
            line.width = x;
        largest = std::max(largest, StyleOf(character).size);
    }
    // An empty line takes the height of the text's own size.
    if (largest == 0)
        largest = size;
    line.height = largest * lineHeight;
    // Capitals are centred vertically in their line.
    line.baseline = line.top + (line.height + capitalHeight * largest) / 2;
    lines.push_back(line);
}

float TextLayout::Width() const {
    float width = 0;
    for (const Line& line : lines)
        width = std::max(width, line.width);
    return width;
}
// Works on the characters alone, so it doesn't depend on the width of the last Break.
float TextLayout::WidestWord() const {
    float widest = 0, word = 0;
    for (int i = 0; i < static_cast<int>(characters.size()); i++) {
        const Character& character = characters[static_cast<size_t>(i)];
        if (character.letter == '\n' || LineBreaks::IsBlank(character.letter) || MayBreakBefore(i))
            word = 0;
        if (!LineBreaks::IsBlank(character.letter))
            widest = std::max(widest, word += character.width);
    }
    return widest;
}
float TextLayout::Height() const { return lines.empty() ? 0 : lines.back().top + lines.back().height; }

int TextLayout::FirstOutside(Vec2 box) const {
    for (const Line& line : lines) {
        // A single line may be lower than its line height, because the space above and below the glyphs is empty.
        bool isBelow = &line != &lines.front() && line.top + line.height / lineHeight > box.y + tolerance;
        if (isBelow)
            return line.first < line.end ? line.first : -1;
        if (line.width <= box.x + tolerance)
            continue;
        // Only a line that is too wide is searched for the first character past the right edge.
        for (int i = line.first; i < line.end; i++)
            if (characters[static_cast<size_t>(i)].x + characters[static_cast<size_t>(i)].width > box.x + tolerance)
                return i;
    }
    return -1;
}

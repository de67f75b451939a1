/*
 * Goes through a text once and fills the styles, links and characters of a TextLayout. The current
 * style is the running state: an opening tag changes it and remembers the one before, a closing
 * tag restores one property of it, and each character stores the index of the style that holds
 * when it is added. The remembered tag names are views into the text, which must therefore outlive
 * the reading.
 */
#include "platform/ui/TagReader.h"
#include "platform/content/ContentReader.h"
#include "platform/text/Text.h"
#include "platform/text/Utf8.h"

void TagReader::Read(std::string_view text, bool plain) {
    style = {};
    style.color.a = -1;
    style.size = layout.size;
    // Style 0 is that of untagged text. The list is never empty, so index 0 is valid as a
    // fallback.
    layout.styles.assign(1, style);
    layout.links.clear();
    layout.characters.clear();
    while (!text.empty()) {
        if (!plain && text.front() == '<') {
            size_t end = text.find('>');
            // If the tag is refused, only its '<' becomes a character and reading goes on behind
            // it: "<<u>" gives one '<' and then a tag.
            if (end != std::string_view::npos && ReadTag(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
        }
        char32_t letter = TakeCharacter(text);
        if (letter != '\r')
            Add(letter);
    }
}

void TagReader::Add(char32_t letter) {
    TextLayout::Character character;
    character.letter = letter;
    character.style = CurrentStyle();
    layout.characters.push_back(character);
}

uint16_t TagReader::CurrentStyle() {
    auto& styles = layout.styles;
    // Equal styles share one index, so text after a closing tag gets its earlier index back, and
    // runs can be told apart by index alone.
    for (size_t i = styles.size(); i-- > 0;)
        if (styles[i] == style)
            return static_cast<uint16_t>(i);
    // Indices have 16 bits. When all 65536 are taken, further new styles fall back to style 0.
    if (styles.size() > UINT16_MAX)
        return 0;
    styles.push_back(style);
    return static_cast<uint16_t>(styles.size() - 1);
}

bool TagReader::ReadTag(std::string_view tag) {
    if (tag == "br" || tag == "br/") {
        Add('\n');
        return true;
    }
    if (tag.starts_with('/'))
        return Close(tag.substr(1));
    size_t equals = tag.find('=');
    std::string_view name = tag.substr(0, equals);
    std::string_view value = equals == std::string_view::npos ? std::string_view() : tag.substr(equals + 1);
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"')
        value = value.substr(1, value.size() - 2);
    // Copied first, because Open changes the style.
    auto before = style;
    if (!Open(name, value))
        return false;
    opened.push_back({name, before});
    return true;
}

// A number, or a percentage of `size`.
static std::optional<float> ParseLength(std::string_view value, float size) {
    bool isPercent = value.ends_with('%');
    auto number = ParseFloat(isPercent ? value.substr(0, value.size() - 1) : value);
    // With a size of 40, "80%" gives 32.
    return number && isPercent ? std::optional(*number * size / 100) : number;
}

bool TagReader::Open(std::string_view name, std::string_view value) {
    if (name == "color") {
        auto color = ContentReader::ParseColor(value);
        if (color)
            style.color = *color;
        return color.has_value();
    }
    if (name == "size") {
        auto size = ParseLength(value, layout.size);
        if (size && *size > 0)
            style.size = *size;
        return size && *size > 0;
    }
    if (name == "indent") {
        bool isPercent = value.ends_with('%');
        // The width of the text isn't known yet, so "50%" is kept as the factor 0.5. Each kind of
        // indent resets the other.
        auto indent = ParseLength(value, 1);
        if (indent) {
            style.indentShare = isPercent ? *indent : 0;
            style.indent = isPercent ? 0 : *indent;
        }
        return indent.has_value();
    }
    if (name == "link") {
        style.link = static_cast<int>(layout.links.size());
        layout.links.emplace_back(value);
        return true;
    }
    if (name == "u" && value.empty()) {
        style.isUnderlined = true;
        return true;
    }
    return false;
}

// Tags may overlap: a closing tag restores only the property that its opening tag changed.
bool TagReader::Close(std::string_view name) {
    // The latest opening tag of this name is closed first, so nested tags of one kind unwind from
    // the inside.
    for (size_t i = opened.size(); i-- > 0;)
        if (opened[i].name == name) {
            const auto& before = opened[i].before;
            if (name == "color")
                style.color = before.color;
            else if (name == "size")
                style.size = before.size;
            else if (name == "indent") {
                style.indent = before.indent;
                style.indentShare = before.indentShare;
            } else if (name == "link")
                style.link = before.link;
            else
                style.isUnderlined = before.isUnderlined;
            opened.erase(opened.begin() + static_cast<std::ptrdiff_t>(i));
            return true;
        }
    // A closing tag without an opening one is ignored.
    constexpr std::string_view tags[] = {"color", "size", "indent", "link", "u"};
    // True drops a known tag from the text; an unknown name gives false and stays visible.
    return Contains(tags, name);
}

#pragma once
#include "platform/ui/TextLayout.h"

// Parses the tags of a text: <color=soft>, <size=80%>, <u>, <br>, <indent=40>, <link=address>. Anything else stays as
// text.
class TagReader {
public:
    explicit TagReader(TextLayout& layout) : layout(layout) {}
    void Read(std::string_view text, bool plain);

private:
    bool ReadTag(std::string_view tag);
    bool Open(std::string_view name, std::string_view value);
    bool Close(std::string_view name);
    void Add(char32_t letter);
    uint16_t CurrentStyle();

    struct Opened {
        std::string_view name;
        TextLayout::Style before;
    };
    TextLayout& layout;
    TextLayout::Style style;
    std::vector<Opened> opened;
};

#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

// The named colours of content, from `palette.record`.
class Palette : public Record {
    DESCRIBED(Palette)

public:
    OrderedMap<std::string, std::string> colors; // for example "candle": "#F2B23A"

    static std::optional<Color> Find(std::string_view name);
};

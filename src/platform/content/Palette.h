#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

// The colours that content may name, authored in `palette.record`.
class Palette : public Record {
    DESCRIBED(Palette)

public:
    OrderedMap<std::string, std::string> colors; // name to "#F2B23A"

    static std::optional<Color> Find(std::string_view name);
};

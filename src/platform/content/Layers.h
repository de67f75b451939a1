#pragma once
#include "platform/content/Record.h"
#include <string>
#include <string_view>

// The names of the 32 layers, from `layers.record`.
class LayerNames : public Record {
    DESCRIBED(LayerNames)

public:
    std::vector<std::string> names;
};

namespace Layers {
int Index(std::string_view name); // -1: unknown
} // namespace Layers

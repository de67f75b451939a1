#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"
#include <span>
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
LayerMask Mask(std::span<const std::string_view> names);
LayerMask Mask(std::initializer_list<std::string_view> names);
std::string Name(int layer);
void Use(const LayerNames* names);
} // namespace Layers

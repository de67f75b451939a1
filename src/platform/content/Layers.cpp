#include "platform/content/Layers.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"

DESCRIBE(LayerNames, Record)
    FIELDS(names)
END

static Ref<LayerNames> used;

static const std::vector<std::string>& Names() {
    static const std::vector<std::string> none;
    if (!used)
        used = Content::Load<LayerNames>("layers");
    return used ? used->names : none;
}

namespace Layers {
void Use(const LayerNames* names) { used = const_cast<LayerNames*>(names); }

int Index(std::string_view name) {
    const auto& names = Names();
    for (size_t i = 0; i < names.size(); i++)
        if (names[i] == name)
            return static_cast<int>(i);
    return -1;
}

LayerMask Mask(std::span<const std::string_view> names) {
    LayerMask mask;
    for (std::string_view name : names) {
        int layer = Index(name);
        if (layer >= 0)
            mask = mask | LayerMask::Of(layer);
        else
            Log::Error("No such layer: " + std::string(name));
    }
    return mask;
}
LayerMask Mask(std::initializer_list<std::string_view> names) { return Mask(std::span(names.begin(), names.size())); }

std::string Name(int layer) {
    const auto& names = Names();
    return layer >= 0 && static_cast<size_t>(layer) < names.size() ? names[static_cast<size_t>(layer)] : "";
}
} // namespace Layers

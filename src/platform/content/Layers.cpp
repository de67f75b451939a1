#include "platform/content/Layers.h"
#include "platform/content/Content.h"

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
int Index(std::string_view name) {
    const auto& names = Names();
    for (size_t i = 0; i < names.size(); i++)
        if (names[i] == name)
            return static_cast<int>(i);
    return -1;
}
} // namespace Layers

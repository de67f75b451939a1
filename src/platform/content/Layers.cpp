/*
 * Finds a layer's index in a list that is loaded once and then kept.
 */
#include "platform/content/Layers.h"
#include "platform/content/Content.h"
#include <algorithm>

DESCRIBE(LayerNames, Record)
    FIELDS(names)
END

int Layers::Index(std::string_view name) {
    static Ref<LayerNames> known;
    // After a failed load, the next call tries again.
    if (!known)
        known = Content::Load<LayerNames>("layers");
    if (!known)
        return -1;
    auto found = std::ranges::find(known->names, name);
    return found != known->names.end() ? static_cast<int>(found - known->names.begin()) : -1;
}

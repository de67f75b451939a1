#pragma once
#include "platform/core/Describe.h"

// MARKS(CObjectPathAttribute<SceneObject>("hitEffect")): this text is the path of such an asset.
template <class T> constexpr Mark CObjectPathAttribute(const char* field) {
    return {field, Mark::Path, 0, 0, &TypeOf<T>};
}

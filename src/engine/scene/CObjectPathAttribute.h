#pragma once
#include "platform/core/Describe.h"

// ATTRIBUTES(CObjectPathAttribute<SceneObject>("hitEffect")): this text must be the path of such an asset.
template <class T> constexpr FieldAttribute CObjectPathAttribute(const char* field) {
    return {field, FieldAttribute::Path, 0, 0, &TypeOf<T>};
}

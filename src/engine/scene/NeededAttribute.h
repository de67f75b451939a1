#pragma once
#include "platform/core/Describe.h"

// ATTRIBUTES(NEEDED(hud, menuManager)): the content build refuses objects in which one of these fields is empty (null,
// an empty text or 0), so code needn't check them. This includes derived classes, unless NEEDED_HERE is used.
#define NEEDED(...) EACH(NEEDED_FIELD, __VA_ARGS__)
#define NEEDED_FIELD(F) NeededAttribute((static_cast<void>(&Self::F), #F)),
#define NEEDED_HERE(...) EACH(NEEDED_FIELD_HERE, __VA_ARGS__)
#define NEEDED_FIELD_HERE(F) NeededAttribute((static_cast<void>(&Self::F), #F), &TypeOf<Self>),
constexpr FieldAttribute NeededAttribute(const char* field, const Type& (*alone)() = nullptr) {
    return {field, FieldAttribute::Needed, 0, 0, alone};
}

#pragma once
#include "platform/core/Describe.h"

// ATTRIBUTES(NEEDED(hud, menuManager)): nothing ships in which one of these is empty (a reference, a text, a number
// that is 0), so nobody has to ask for it. That holds for classes that derive from this one as well. With NEEDED_HERE
// they may do without.
#define NEEDED(...) EACH(NEEDED_FIELD, __VA_ARGS__)
#define NEEDED_FIELD(F) NeededAttribute((static_cast<void>(&Self::F), #F)),
#define NEEDED_HERE(...) EACH(NEEDED_FIELD_HERE, __VA_ARGS__)
#define NEEDED_FIELD_HERE(F) NeededAttribute((static_cast<void>(&Self::F), #F), &TypeOf<Self>),
constexpr FieldAttribute NeededAttribute(const char* field, const Type& (*alone)() = nullptr) {
    return {field, FieldAttribute::Needed, 0, 0, alone};
}

#pragma once
#include "platform/core/Describe.h"

// MARKS(NEEDED(hud, menuManager)): nothing ships in which one of these references is empty, so nobody has to ask for
// it. Classes that derive from this one say for themselves what they need.
#define NEEDED(...) EACH(NEEDED_FIELD, __VA_ARGS__)
#define NEEDED_FIELD(F) NeededAttribute((static_cast<void>(&Self::F), #F)),
constexpr Mark NeededAttribute(const char* field) { return {field, Mark::Needed}; }

#pragma once
#include "platform/core/Describe.h"

// MARKS(NeededAttribute("hud")): nothing ships in which this reference is empty, so nobody has to ask for it.
// Classes that derive from this one say for themselves what they need.
constexpr Mark NeededAttribute(const char* field) { return {field, Mark::Needed}; }

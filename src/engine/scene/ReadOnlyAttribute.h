#pragma once
#include "platform/core/Describe.h"

// MARKS(ReadOnlyAttribute("vertsCount")): tools fill this field, authors don't.
constexpr Mark ReadOnlyAttribute(const char* field) { return {field, Mark::ReadOnly}; }

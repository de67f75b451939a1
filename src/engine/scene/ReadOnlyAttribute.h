#pragma once
#include "platform/core/Describe.h"

// ATTRIBUTES(ReadOnlyAttribute("vertsCount")): tools fill this field, authors don't.
constexpr FieldAttribute ReadOnlyAttribute(const char* field) { return {field, FieldAttribute::ReadOnly}; }

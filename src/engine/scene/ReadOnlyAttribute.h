#pragma once
#include "platform/core/Describe.h"

// ATTRIBUTES(ReadOnlyAttribute("vertsCount")): tools set this field, not authors.
constexpr FieldAttribute ReadOnlyAttribute(const char* field) { return {field, FieldAttribute::ReadOnly}; }

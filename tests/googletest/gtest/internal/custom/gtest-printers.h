// GoogleTest includes this file in each test. Without it, a failed check would show the bytes of an enumeration or
// a position.
#pragma once
#include "platform/core/Describe.h"
#include <ostream>

template <class T>
requires requires(T value) { DescribeEnum(value); }
void PrintTo(const T& value, std::ostream* out) { *out << EnumName(value); }

template <class T>
requires(floatCount<T> > 0) void PrintTo(const T& value, std::ostream* out) {
    const auto* numbers = reinterpret_cast<const float*>(&value);
    for (uint32_t i = 0; i < floatCount<T>; i++)
        *out << (i > 0 ? " " : "") << numbers[i];
}

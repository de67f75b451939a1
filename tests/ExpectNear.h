#pragma once
#include "platform/maths/Maths.h"
#include <gtest/gtest.h>
#include <source_location>

// Fails at the line of the caller if the distance between both positions isn't below `tolerance`.
inline void ExpectNear(const Vec3& actual, const Vec3& expected, float tolerance = 1e-4f,
                       std::source_location caller = std::source_location::current()) {
    if (!(Distance(actual, expected) < tolerance)) // also true for NaN
        ADD_FAILURE_AT(caller.file_name(), static_cast<int>(caller.line()))
            << actual.x << ' ' << actual.y << ' ' << actual.z << " instead of " << expected.x << ' ' << expected.y
            << ' ' << expected.z;
}

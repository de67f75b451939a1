#pragma once
#include "platform/core/Enum.h"

// State of loading a bundle, or the error that ended it.
ENUM(EBundleLoadResult, int32_t, None = 0, Running = 1, Downloaded = 2, Done = 3, NetworkError = 4, FileDontExist = 5,
     InvalidBundle = 6, Aborted = 7, UnpackFailed = 8)

constexpr bool IsFailure(EBundleLoadResult result) {
    return result < EBundleLoadResult::Running || result > EBundleLoadResult::Done;
}

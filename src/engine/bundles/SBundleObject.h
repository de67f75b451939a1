#pragma once
#include "platform/core/Describe.h"

// The name of an asset in its bundle.
struct SBundleObject {
    DESCRIBED(SBundleObject)
    std::string fileName;

    const std::string& FileName() const { return fileName; }
    bool IsAssigned() const { return !fileName.empty(); }
    bool operator==(const SBundleObject&) const = default;
};

#pragma once
#include "engine/bundles/CContentGroupBase.h"

// A group of scenes.
class CContentGroupScene final : public CContentGroupBase {
    DESCRIBED(CContentGroupScene)

public:
    std::string GroupType() const override { return "scenes"; }
};

#pragma once
#include "engine/bundles/CContentGroupBase.h"

// A group of assets.
class CContentGroupAssets final : public CContentGroupBase {
    DESCRIBED(CContentGroupAssets)

public:
    std::string GroupType() const override { return "assets"; }
};

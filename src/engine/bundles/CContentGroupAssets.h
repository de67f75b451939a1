/*
 * A content group whose bundle name ends in "_assets_all".
 */
#pragma once
#include "engine/bundles/CContentGroupBase.h"

class CContentGroupAssets final : public CContentGroupBase {
    DESCRIBED(CContentGroupAssets)

public:
    std::string GroupType() const override { return "assets"; }
};

/*
 * A content group that reports the fixed type name "scenes".
 */
#pragma once
#include "engine/bundles/CContentGroupBase.h"

class CContentGroupScene final : public CContentGroupBase {
    DESCRIBED(CContentGroupScene)

public:
    std::string GroupType() const override { return "scenes"; }
};

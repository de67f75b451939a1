/*
 * Adds only a constructor, which fills the inherited list of boosters.
 */
#pragma once
#include "data/CConfigStaticBoostersBase.h"

class CConfigStaticBoosters final : public CConfigStaticBoostersBase {
public:
    CConfigStaticBoosters();
};

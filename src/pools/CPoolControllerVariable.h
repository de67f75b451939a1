#pragma once
#include "engine/pools/CPoolControllerBase.h"

// Pools whose content changes with each mission. Unused objects are kept for two more missions.
class CPoolControllerVariable final : public CPoolControllerBase {
    DESCRIBED(CPoolControllerVariable)

public:
    void Init(const std::vector<CPoolIdBase*>& templates = {}, bool removeExcess = false) override;

private:
    OrderedMap<int, int> poolDatabaseCounter; // mission starts until each pool is removed
};

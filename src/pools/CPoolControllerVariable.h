#pragma once
#include "engine/pools/CPoolControllerBase.h"

// Pools that change with every mission: what is no longer asked for stays for two more missions.
class CPoolControllerVariable final : public CPoolControllerBase {
    DESCRIBED(CPoolControllerVariable)

public:
    void Init(const std::vector<CPoolIdBase*>& templates = {}, bool removeExcess = false) override;

private:
    OrderedMap<int, int> poolDatabaseCounter; // how many set-ups a pool still survives
};

#pragma once
#include "pools/CPoolIdOf.h"

enum class EAiId : int32_t;

// A fighter's place in its pool, and who he is. Each mission says how many it needs.
class CPoolIdEnemies final : public CPoolIdOf<EAiId, &CPoolHolder::enemies> {
    DESCRIBED(CPoolIdEnemies)

public:
    int GetPoolSize() const override { return customPoolSize; }
    void SetCustomPoolSize(int size) { customPoolSize = size; }

private:
    int customPoolSize = 0;
};

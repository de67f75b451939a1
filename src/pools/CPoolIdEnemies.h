#pragma once
#include "pools/CPoolIdOf.h"

enum class EAiId : int32_t;

// Pool id of an enemy or companion, and its type. Each mission defines how many are needed.
class CPoolIdEnemies final : public CPoolIdOf<EAiId, &CPoolHolder::enemies> {
    DESCRIBED(CPoolIdEnemies)

public:
    int GetPoolSize() const override { return customPoolSize; }
    void SetCustomPoolSize(int size) { customPoolSize = size; }

private:
    int customPoolSize = 0;
};

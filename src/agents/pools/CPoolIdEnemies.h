#pragma once
#include "data/ids/EAiId.h"
#include "engine/pools/CPoolIdBase.h"

// A fighter's place in its pool, and who he is. Each mission says how many it needs.
class CPoolIdEnemies final : public CPoolIdBase {
    DESCRIBED(CPoolIdEnemies)

public:
    int GetId() const override { return static_cast<int>(poolId); }
    const EnumType* GetEnumType() const override { return &EnumOf<EAiId>(); }
    CPoolControllerBase* GetPoolController() const override;
    int GetPoolSize() const override { return customPoolSize; }
    void SetCustomPoolSize(int size) { customPoolSize = size; }

private:
    EAiId poolId = EAiId::None; // authored
    int customPoolSize = 0;
};

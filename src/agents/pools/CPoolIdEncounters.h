#pragma once
#include "battle/encounters/ERoomEncounterId.h"
#include "engine/pools/CPoolIdBase.h"

// An encounter's place in its pool.
class CPoolIdEncounters final : public CPoolIdBase {
    DESCRIBED(CPoolIdEncounters)

public:
    int GetId() const override { return static_cast<int>(poolId); }
    const EnumType* GetEnumType() const override { return &EnumOf<ERoomEncounterId>(); }
    CPoolControllerBase* GetPoolController() const override;

private:
    ERoomEncounterId poolId = ERoomEncounterId::None; // authored
};

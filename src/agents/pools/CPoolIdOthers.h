#pragma once
#include "agents/pools/EPoolOthers.h"
#include "engine/pools/CPoolIdBase.h"

// Anything else's place in its pool.
class CPoolIdOthers final : public CPoolIdBase {
    DESCRIBED(CPoolIdOthers)

public:
    int GetId() const override { return static_cast<int>(poolId); }
    const EnumType* GetEnumType() const override { return &EnumOf<EPoolOthers>(); }
    CPoolControllerBase* GetPoolController() const override;

private:
    EPoolOthers poolId = EPoolOthers::None; // authored
};

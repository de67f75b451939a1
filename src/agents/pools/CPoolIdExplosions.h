/*
 * Identifies a pooled blast by its authored id, handed out as a plain int with its enum type, so
 * callers need not know EExplosionId.
 */
#pragma once
#include "data/ids/EExplosionId.h"
#include "engine/pools/CPoolIdBase.h"

// A blast's place in its pool.
class CPoolIdExplosions final : public CPoolIdBase {
    DESCRIBED(CPoolIdExplosions)

public:
    int GetId() const override { return static_cast<int>(poolId); }
    const EnumType* GetEnumType() const override { return &EnumOf<EExplosionId>(); }
    CPoolControllerBase* GetPoolController() const override;

private:
    EExplosionId poolId = EExplosionId::None; // authored
};

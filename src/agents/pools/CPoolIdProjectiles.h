/*
 * Identifies a pooled shot by its authored id, handed out as a plain int with its enum type, so
 * callers need not know EProjectileId.
 */
#pragma once
#include "data/ids/EProjectileId.h"
#include "engine/pools/CPoolIdBase.h"

// A shot's place in its pool.
class CPoolIdProjectiles final : public CPoolIdBase {
    DESCRIBED(CPoolIdProjectiles)

public:
    int GetId() const override { return static_cast<int>(poolId); }
    const EnumType* GetEnumType() const override { return &EnumOf<EProjectileId>(); }
    CPoolControllerBase* GetPoolController() const override;

private:
    EProjectileId poolId = EProjectileId::None; // authored
};

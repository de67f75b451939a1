/*
 * Identifies a pooled effect by its authored id, handed out as a plain int with its enum type, so
 * callers need not know EParticleId.
 */
#pragma once
#include "data/ids/EParticleId.h"
#include "engine/pools/CPoolIdBase.h"

// An effect's place in its pool.
class CPoolIdParticles final : public CPoolIdBase {
    DESCRIBED(CPoolIdParticles)

public:
    int GetId() const override { return static_cast<int>(poolId); }
    const EnumType* GetEnumType() const override { return &EnumOf<EParticleId>(); }
    CPoolControllerBase* GetPoolController() const override;

private:
    EParticleId poolId = EParticleId::None; // authored
};

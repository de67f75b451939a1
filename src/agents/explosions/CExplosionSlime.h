#pragma once
#include "agents/explosions/CExplosion.h"

// A lump of slime.
class CExplosionSlime final : public CExplosion {
    DESCRIBED(CExplosionSlime)

protected:
    void PlaySound() override;
};

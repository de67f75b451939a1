#pragma once
#include "agents/explosions/CExplosion.h"

// A shell from above.
class CExplosionMortar final : public CExplosion {
    DESCRIBED(CExplosionMortar)

protected:
    void PlaySound() override;
};

/*
 * Declares a CExplosion that replaces only the sound step.
 */
#pragma once
#include "agents/explosions/CExplosion.h"

// A mortar shell.
class CExplosionMortar final : public CExplosion {
    DESCRIBED(CExplosionMortar)

protected:
    void PlaySound() override;
};

/*
 * Declares a CExplosion that differs only in its sound.
 */
#pragma once
#include "agents/explosions/CExplosion.h"

// The champions' grenade.
class CExplosionGrenade final : public CExplosion {
    DESCRIBED(CExplosionGrenade)

protected:
    void PlaySound() override;
};

#pragma once
#include "engine/CExtendedBehaviour.h"

// A weapon in the hero's hands, and where flashes and empty shells leave it.
class CPlayerWeaponModel final : public CExtendedBehaviour {
    DESCRIBED(CPlayerWeaponModel)

public:
    Transform* Shell() const { return shell.Get(); } // may be none
    Vec3 MuzzleLocalPos() const; // of the model, as its muzzle sees it

private:
    Ref<Transform> muzzle, shell; // authored
};

#pragma once
#include "engine/CExtendedBehaviour.h"

// A weapon in the hero's hands, and where flashes and empty shells leave it.
class CPlayerWeaponModel final : public CExtendedBehaviour {
    DESCRIBED(CPlayerWeaponModel)

public:
    Transform* Muzzle() const { return muzzle.Get(); } // may be none, like the other
    Transform* Shell() const { return shell.Get(); }
    Vec3 MuzzleLocalPos() const; // of the model, as its muzzle sees it

private:
    Ref<Transform> muzzle, shell; // authored
};

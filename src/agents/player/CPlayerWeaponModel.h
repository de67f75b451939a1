#pragma once
#include "engine/CExtendedBehaviour.h"

// Model of the hero's weapon, with the origins of muzzle flash and empty shells.
class CPlayerWeaponModel final : public CExtendedBehaviour {
    DESCRIBED(CPlayerWeaponModel)

public:
    Transform* Muzzle() const { return muzzle.Get(); }
    Transform* Shell() const { return shell.Get(); } // may be null
    Vec3 MuzzleLocalPos() const;                     // position of the model relative to its muzzle
    void OnBuild(class BuildContext&);               // moves the muzzle to the front end of the weapon

private:
    Ref<Transform> muzzle, shell; // authored, optional
};

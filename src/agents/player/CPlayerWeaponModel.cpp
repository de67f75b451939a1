#include "agents/player/CPlayerWeaponModel.h"
#include "platform/scene/Transform.h"

DESCRIBE(CPlayerWeaponModel, CExtendedBehaviour)
    FIELDS(muzzle, shell)
END

Vec3 CPlayerWeaponModel::MuzzleLocalPos() const { return muzzle ? muzzle->ToLocal(Position()) : Vec3{}; }

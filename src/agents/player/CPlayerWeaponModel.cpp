#include "agents/player/CPlayerWeaponModel.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Transform.h"

DESCRIBE(CPlayerWeaponModel, CExtendedBehaviour)
    FIELDS(muzzle, shell)
    ATTRIBUTES(NEEDED(muzzle))
END

Vec3 CPlayerWeaponModel::MuzzleLocalPos() const { return muzzle->ToLocal(Position()); }

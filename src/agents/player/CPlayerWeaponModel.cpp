/*
 * At build time, moves the authored muzzle point to the front end of the weapon's mesh; later
 * calls only read it.
 */
#include "agents/player/CPlayerWeaponModel.h"
#include "platform/render/Figure.h"
#include "platform/render/Mesh.h"
#include "platform/scene/Transform.h"

DESCRIBE(CPlayerWeaponModel, CExtendedBehaviour)
    FIELDS(muzzle, shell)
END

Vec3 CPlayerWeaponModel::MuzzleLocalPos() const { return muzzle ? muzzle->ToLocal(Position()) : Vec3{}; }

void CPlayerWeaponModel::OnBuild(BuildContext&) {
    const Figure* weapon = InChildren<Figure>(true);
    if (!weapon || weapon->Recipe().empty() || !muzzle)
        return;
    const Vec3 tip = weapon->GetTransform().ToWorld({0, 0, weapon->GetMesh()->bounds.high.z});
    const Vec3 authored = muzzle->LocalPosition();
    // Only the depth changes; the authored sideways and vertical place of the muzzle stays.
    muzzle->SetLocalPosition({authored.x, authored.y, GetTransform().ToLocal(tip).z});
}

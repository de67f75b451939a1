/*
 * Supplies the two volleys of a boss whose timing and choice of attack come from its base class.
 * Both volleys aim level at the hero's place at the moment of firing.
 */
#include "ai/bosses/CEnemyStateBossSniperAttack.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "engine/CUtils.h"

DESCRIBE(CEnemyStateBossSniperAttack, CEnemyStateBossWithTwoAttacks)
    FIELDS(weapon)
END

constexpr float hiddenDistance = 5; // length of its gun

// Dropping the height before normalising keeps the shots level and still of unit length.
Vec3 CEnemyStateBossSniperAttack::AimFrom(int shootPoint) const {
    return Normalized(CUtils::HorizontalVec3(Player().CenterPoint() - owner->GetRangedShootPointPosition(shootPoint)));
}

void CEnemyStateBossSniperAttack::DoFire1() {
    // Both barrels share the aim of barrel 0, so the shots fly parallel, the second 0.18 seconds
    // later.
    Vec3 aim = AimFrom(0);
    for (int barrel : {0, 1})
        Fire({.weapon = weapon,
              .direction = aim,
              .origin = owner->GetRangedShootPointPosition(barrel),
              .delay = 0.18f * static_cast<float>(barrel),
              .hiddenDistance = hiddenDistance,
              .sound = AiSounds::attack,
              .shootPoint = barrel,
              .muzzle = true});
}

void CEnemyStateBossSniperAttack::DoFire2() {
    // The shots leave 35 degrees to either side of this line, 70 degrees apart, with the hero
    // between them.
    Vec3 aim = AimFrom(2);
    for (int side : {0, 1})
        Fire({.weapon = weapon,
              .direction = RotateY(aim, side ? -35.0f : 35.0f),
              .origin = owner->GetRangedShootPointPosition(2),
              .hiddenDistance = hiddenDistance,
              .sound = AiSounds::volley,
              .shootPoint = side,
              .muzzle = true});
}

/*
 * Compares squared distances, so no root is needed: with radius 2, a living hero at squared
 * distance 3.9 has arrived, at 4 not yet.
 */
#include "battle/rooms/CRoomPoint.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"

DESCRIBE(CRoomPoint, CExtendedBehaviour)
    FIELDS(radius)
END

bool CRoomPoint::IsReached() const {
    const CPlayer& hero = *Game().PlayerReference().Player;
    return !hero.IsDead() && SqrLength(hero.Position() - Position()) < RadiusSqrt();
}

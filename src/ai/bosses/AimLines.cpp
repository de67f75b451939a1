/*
 * Draws aiming lines through the battle's controller and remembers their keys, so that Clear
 * removes just the lines of this object.
 */
#include "ai/bosses/AimLines.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/view/CLaserTrajectoryController.h"

void AimLines::Draw(Vec3 from, Vec3 direction, int bounces) {
    if (CLaserTrajectoryController* lines = CurrentBattle::AimingLines())
        keys.push_back(
            lines->DrawRay(from, direction, bounces, CObjectLayerMask::StaticGeometry(), ELaserLineType::Normal));
}

void AimLines::Clear() {
    // The controller is looked up anew, as the battle may have ended since drawing. The keys are
    // dropped either way, so a second Clear does nothing.
    if (CLaserTrajectoryController* lines = keys.empty() ? nullptr : CurrentBattle::AimingLines())
        for (int key : keys)
            lines->ClearRay(key);
    keys.clear();
}

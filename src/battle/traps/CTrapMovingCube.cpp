#include "battle/traps/CTrapMovingCube.h"
#include "services/CSoundEngine.h"

DESCRIBE(CTrapMovingCube, CTrapMovingPingPong)
END

constexpr uint32_t knockSound = 1614680242;

void CTrapMovingCube::GoNextPoint() {
    CTrapMovingPingPong::GoNextPoint();
    if (IsEnabled()) // no sound while the room is being set up
        CSoundEngine::PlaySound(knockSound, &GetObject());
}

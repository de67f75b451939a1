#include "battle/traps/CTrapMovingCube.h"
#include "services/CSoundEngine.h"

DESCRIBE(CTrapMovingCube, CTrapMovingPingPong)
END

constexpr uint32_t knockSound = 1614680242;

void CTrapMovingCube::GoNextPoint() {
    CTrapMovingPingPong::GoNextPoint();
    if (IsEnabled()) // nobody hears a room that is only set up
        CSoundEngine::PlaySound(knockSound, &GetObject());
}

/*
 * Dims the lights of a side wall or restores them.
 */
#include "battle/rooms/CRoomTilingEnviromentPartSide.h"
#include "platform/render/Light.h"

DESCRIBE(CRoomTilingEnviromentPartSide, CRoomTilingEnviromentPartBase)
    FIELDS(length)
END

void CRoomTilingEnviromentPartSide::SetDim(bool state) {
    // Without this check, repeated calls would add up: strength 4 would go to 2, then to 1.
    if (std::exchange(isDim, state) == state)
        return;
    float change = state ? 0.5f : 2;
    for (Light* light : AllInChildren<Light>(true)) {
        light->SetStrength(light->Strength() * change);
        light->SetGlowStrength(light->GlowStrength() * change);
    }
}

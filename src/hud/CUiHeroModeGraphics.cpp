/*
 * Chooses once, at the start, between two optional objects: the mode of the run switches one on
 * and the other off.
 */
#include "hud/CUiHeroModeGraphics.h"
#include "battle/Battle.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiHeroModeGraphics, CExtendedBehaviour)
    FIELDS(heroModeGraphics, normalModeGraphics)
END

void CUiHeroModeGraphics::OnStart() {
    bool isHero = Run().IsHeroMode();
    if (heroModeGraphics)
        heroModeGraphics->SetActive(isHero);
    if (normalModeGraphics)
        normalModeGraphics->SetActive(!isHero);
}

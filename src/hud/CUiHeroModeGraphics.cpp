#include "hud/CUiHeroModeGraphics.h"
#include "run/CPlayerInfo.h"
#include "hud/Mission.h"

DESCRIBE(CUiHeroModeGraphics, CExtendedBehaviour)
    FIELDS(heroModeGraphics, normalModeGraphics)
END

void CUiHeroModeGraphics::OnStart() {
    bool isHero = Mission::Run().IsHeroMode();
    if (heroModeGraphics)
        heroModeGraphics->SetActive(isHero);
    if (normalModeGraphics)
        normalModeGraphics->SetActive(!isHero);
}

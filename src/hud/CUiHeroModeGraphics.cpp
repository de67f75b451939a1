#include "hud/CUiHeroModeGraphics.h"
#include "battle/Battle.h"
#include "engine/scene/NeededAttribute.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiHeroModeGraphics, CExtendedBehaviour)
    FIELDS(heroModeGraphics, normalModeGraphics)
    ATTRIBUTES(NEEDED(heroModeGraphics, normalModeGraphics))
END

void CUiHeroModeGraphics::OnStart() {
    bool isHero = Run().IsHeroMode();
    heroModeGraphics->SetActive(isHero);
    normalModeGraphics->SetActive(!isHero);
}

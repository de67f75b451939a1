/*
 * Adds the banner of the arena event and the trophies earned to the base end screen, each time it
 * is repainted.
 */
#include "hud/menus/CUiMenuArenaEndingScreen.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/CBattleIncome.h"
#include "data/CResources.h"
#include "data/records/CConfigArenaEvent.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiMenuArenaEndingScreen, CUiMenuEndingScreenBase)
    FIELDS(cupBonusText, eventBanner)
    ATTRIBUTES(NEEDED(cupBonusText, eventBanner))
END

void CUiMenuArenaEndingScreen::Repaint() {
    CUiMenuEndingScreenBase::Repaint();
    EArenaEvent event = Level().ArenaEvent();
    const CConfigArenaEvent* config = CResources::GetArenaEvent(event);
    // Without a config the banner keeps its present sprite.
    if (config)
        eventBanner->SetSprite(config->eventBanner.Get());
    int rooms = Game().GetCompletedRoomsCount();
    // Trophies depend on the completed rooms out of the room count; an event without a config or
    // without trophies shows 0.
    int trophies = config && config->hasTrophies ? CBattleIncome::GetTrophies(event, rooms, RoomsCount()) : 0;
    cupBonusText->SetText(ToText(trophies));
}

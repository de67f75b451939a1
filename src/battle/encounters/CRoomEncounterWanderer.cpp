#include "battle/encounters/CRoomEncounterWanderer.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/run/CAbilityGenerator.h"
#include "battle/run/CRandom.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiMenuIngameGift.h"
#include "hud/menus/EMenuIngame.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"

DESCRIBE(CRoomEncounterWanderer, CRoomEncounterBase)
END

EMenuIngame CRoomEncounterWanderer::MenuId() const { return EMenuIngame::Gift; }

void CRoomEncounterWanderer::InitMenu(CMenuBase& menu) {
    auto& game = *CSingleton<CGameController>::Instance();
    EChapterId chapter = game.LevelController->ChapterId();
    auto drawn = game.AbilityGenerator().GetAbilitiesPriorityBased(1, EAbilityDropSource::Wanderer, chapter,
                                                                   ERandomType::Ability, false);
    if (drawn.chosenAbilities.empty()) {
        // An empty gift could not be closed.
        Log::Error(Format("Pro wanderera v chapteru {0} neni co generovat", chapter), this);
        game.MenuManager()->CloseMenu(static_cast<int>(MenuId()));
        OnPurposeCompleted();
        return;
    }
    static_cast<CUiMenuIngameGift&>(menu).InitOpening(
        drawn.chosenAbilities.front(), drawn.otherPossibleAbilities,
        [self = Ref<CRoomEncounterWanderer>(this)](EAbilityId chosen) {
            CSingleton<CGameController>::Instance()->PlayerReference().Player->AddAbility(chosen);
            if (self)
                self->OnPurposeCompleted();
        });
}

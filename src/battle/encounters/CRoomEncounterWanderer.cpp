/*
 * Rolls one ability for the current chapter and offers it in the gift menu. RollOffer stores the
 * result and returns whether there is one; InitMenu takes the first chosen ability, so it needs a
 * roll that returned true. The choice comes back through a callback, which grants the ability and
 * completes the encounter.
 */
#include "battle/encounters/CRoomEncounterWanderer.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "hud/menus/CUiMenuIngameGift.h"
#include "hud/menus/EMenuIngame.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "run/CRandom.h"

DESCRIBE(CRoomEncounterWanderer, CRoomEncounterBase)
END

EMenuIngame CRoomEncounterWanderer::MenuId() const { return EMenuIngame::Gift; }

bool CRoomEncounterWanderer::RollOffer() {
    auto& game = Game();
    EChapterId chapter = game.LevelController->ChapterId();
    offer = game.AbilityGenerator().GetAbilitiesPriorityBased(1, EAbilityDropSource::Wanderer, chapter,
                                                              ERandomType::Ability, false);
    if (offer.chosenAbilities.empty())
        Log::Error(Format("Pro wanderera v chapteru {0} neni co generovat", chapter), this);
    return !offer.chosenAbilities.empty();
}

void CRoomEncounterWanderer::InitMenu(CMenuBase& menu) {
    static_cast<CUiMenuIngameGift&>(menu).InitOpening(offer.chosenAbilities.front(), offer.otherPossibleAbilities,
                                                      [self = Ref<CRoomEncounterWanderer>(this)](EAbilityId chosen) {
                                                          Game().PlayerReference().Player->AddAbility(chosen);
                                                          // The encounter may be gone by the time the player
                                                          // chooses. The ability is granted regardless, since
                                                          // that step does not use the encounter.
                                                          if (self)
                                                              self->OnPurposeCompleted();
                                                      });
}

/*
 * Fills a list with one card for each ability that the generator offers for an air drop. The cards
 * are made at the first opening and kept for later ones, and each opening refreshes them.
 */
#include "hud/menus/CUiMenuAirDropInfo.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/encounters/CRoomEncounterAirDrop.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/CUiMenuAirDropElementInfo.h"
#include "platform/scene/Transform.h"
#include "run/CAbilityGenerator.h"

DESCRIBE(CUiMenuAirDropInfo, CMenuIngameBase)
    FIELDS(elementInfoTemplate)
    ATTRIBUTES(NEEDED(elementInfoTemplate))
    HANDLERS(OnButtonBackClick)
END

CMenuBase& CUiMenuAirDropInfo::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    // The hidden template serves only as a source of copies, so BuildList has to switch each copy
    // on.
    elementInfoTemplate->GetObject().SetActive(false);
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

// Not in Init: the random numbers that this uses would change the offers of a resumed run.
void CUiMenuAirDropInfo::BuildList() {
    auto offer = Game().AbilityGenerator().GetAbilitiesPriorityBased(CRoomEncounterAirDrop::AIRDROP_ELEMENTS_COUNT,
                                                                     EAbilityDropSource::AirDrop, Level().ChapterId(),
                                                                     ERandomType::Ability, false);
    for (EAbilityId ability : offer.chosenAbilities) {
        auto* card = Instantiate(elementInfoTemplate.Get(), elementInfoTemplate->GetTransform().Parent());
        card->GetObject().SetActive(true);
        card->Init({ability});
        airDropInfoAbilities.emplace_back(card);
    }
}

void CUiMenuAirDropInfo::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    // Keeps the list stable and draws no more random numbers at later openings. If the offer was
    // empty, the next opening asks again.
    if (airDropInfoAbilities.empty())
        BuildList();
    // The hero may have gained abilities since the last opening, and the icons show the copies
    // held.
    for (auto& card : airDropInfoAbilities)
        card->Refresh();
}

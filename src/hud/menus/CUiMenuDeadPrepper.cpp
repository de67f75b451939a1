/*
 * Offers a set of ability cards, of which the hero takes a limited number. InitOpening builds new
 * cards, clicks on them change chosenElements, and each change updates the confirm button.
 * Confirming adds the chosen abilities and closes the menu. isConfirmed then freezes the choice
 * until the next InitOpening.
 */
#include "hud/menus/CUiMenuDeadPrepper.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/CUiMenuDeadPrepperElementBase.h"
#include "platform/scene/Transform.h"
#include "run/CAbilityGenerator.h"
#include "services/CSoundEngine.h"
#include "services/UiSounds.h"
#include "ui/widgets/CButton.h"

DESCRIBE(CUiMenuDeadPrepper, CMenuIngameBase)
    FIELDS(elementTemplate, confirmButton)
    ATTRIBUTES(NEEDED(elementTemplate, confirmButton))
    HANDLERS(OnConfirmButtonClick)
END

CMenuBase& CUiMenuDeadPrepper::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    elementTemplate->GetObject().SetActive(false);
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

void CUiMenuDeadPrepper::InitOpening(std::function<void()> dismiss) {
    onDismish = std::move(dismiss);
    isConfirmed = false;
    InitElements();
}

void CUiMenuDeadPrepper::InitElements() {
    // Cards of an earlier opening go first. chosenElements holds pointers to them, so it must be
    // cleared as well.
    for (auto& card : deadPrepperElements)
        Destroy(&card->GetObject());
    deadPrepperElements.clear();
    chosenElements.clear();
    auto offer = Game().AbilityGenerator().GetAbilitiesPriorityBased(
        DEAD_PREPPER_ELEMENTS_COUNT, EAbilityDropSource::DeadPrepper, Level().ChapterId(), ERandomType::Ability, false);
    for (EAbilityId ability : offer.chosenAbilities) {
        auto* card = Instantiate(elementTemplate.Get(), elementTemplate->GetTransform().Parent());
        card->Init(*this, ability);
        deadPrepperElements.emplace_back(card);
    }
    // The choice is empty again, so the button must be set anew.
    RefreshConfirmButton();
}

// --- Selection -------------------------------------------------------------------------------------------------------

bool CUiMenuDeadPrepper::OnElementClick(CUiMenuDeadPrepperElementBase& card) {
    // At the limit a new card is refused, but a chosen one can still be taken back. If toTake is 2
    // and A and B are chosen, C returns false while A is removed.
    if (isConfirmed || (!chosenElements.contains(&card) && chosenElements.size() >= toTake))
        return false;
    // erase returns 0 if the card was not chosen, and only then is it added.
    if (!chosenElements.erase(&card))
        chosenElements.insert(&card);
    RefreshConfirmButton();
    return true;
}

// There may be fewer abilities than one may take.
bool CUiMenuDeadPrepper::HasChosen() const {
    // With 1 card on offer and toTake at 2, one choice is enough. With no cards, 0 equals 0, so
    // the menu can still be confirmed and closed.
    return chosenElements.size() == std::min(toTake, deadPrepperElements.size());
}

void CUiMenuDeadPrepper::RefreshConfirmButton() { confirmButton->SetInteractable(HasChosen()); }

void CUiMenuDeadPrepper::OnConfirmButtonClick() {
    // exchange sets the flag and returns its old value, so a second click before the menu has
    // closed can't add the abilities twice.
    if (!HasChosen() || std::exchange(isConfirmed, true))
        return;
    // Goes through the cards and not the set, so the abilities are added in the order of the
    // offer.
    for (auto& card : deadPrepperElements)
        if (chosenElements.contains(card.Get()))
            Game().PlayerReference().Player->AddAbility(card->Ability());
    QueuCloseThisMenu();
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CUiMenuDeadPrepper::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    CSoundEngine::PlaySound(UiSounds::menuOpens, &GetObject());
}

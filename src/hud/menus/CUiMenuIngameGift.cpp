/*
 * Lets the player choose between an offered ability and health. InitOpening only stores how to
 * fill the rows, and MenuOpenStart does it. A row then calls SelectAbility, which passes the
 * choice on and closes the menu.
 */
#include "hud/menus/CUiMenuIngameGift.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/CUiIngameAbilityRow.h"
#include "platform/animation/Animator.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CUiMenuIngameGift, CMenuIngameBase)
    FIELDS(abilityRowTemplate, abilityRowParent, idleAnim)
    ATTRIBUTES(NEEDED(abilityRowTemplate, idleAnim))
END

constexpr uint32_t giftSound = 533479352;

CMenuBase& CUiMenuIngameGift::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    for (auto& row : abilityRows) {
        row = Instantiate(abilityRowTemplate.Get(), abilityRowParent.Get());
        row->InitRow(*this, [this] { OnRowClicked(); });
        row->SetActive(true);
    }
    // The two rows go to the ends of their parent, so any other children lie between them.
    abilityRows.front()->GetTransform().SetFirst();
    abilityRows.back()->GetTransform().SetLast();
    abilityRowTemplate->SetActive(false);
    idleAnim->SetEnabled(false);
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

void CUiMenuIngameGift::InitOpening(EAbilityId ability, std::vector<EAbilityId> otherPossibleAbilities,
                                    std::function<void(EAbilityId)> chosen) {
    // The arguments are moved into the closure because it runs later, when the caller's values may
    // be gone.
    initAction = [this, ability, others = std::move(otherPossibleAbilities), chosen = std::move(chosen)] {
        onAbilitySelected = chosen;
        auto select = [this](EAbilityId selected) { SelectAbility(selected); };
        abilityRows[0]->Init(ability, others, select);
        // The second row is always health and, unlike the first, gets no list of other abilities.
        abilityRows[1]->SetAbilityInstant(EAbilityId::Health, select);
    };
}

void CUiMenuIngameGift::SelectAbility(EAbilityId ability) {
    if (onAbilitySelected)
        onAbilitySelected(ability);
    QueuCloseThisMenu();
}

void CUiMenuIngameGift::OnRowClicked() {
    // The first tap locks both rows, so the other one can't be chosen as well.
    for (auto& row : abilityRows)
        row->SetClickLocked(true);
}

void CUiMenuIngameGift::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    // The action is emptied before it runs. An opening without a new InitOpening skips the filling
    // and leaves the rows as they were.
    if (auto fill = std::exchange(initAction, nullptr)) // valid for one opening
        fill();
    idleAnim->SetEnabled(true);
    idleAnim->Rebind();
    CSoundEngine::PlaySound(giftSound, &GetObject());
}

void CUiMenuIngameGift::MenuCloseEnd() {
    CMenuIngameBase::MenuCloseEnd();
    idleAnim->SetEnabled(false);
}

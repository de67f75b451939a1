/*
 * Shows one ability icon and opens a tooltip when it is tapped. Init fills the icon, stores the
 * ability and its menu, and switches the object on; OnClick later tests that stored state before
 * it explains anything.
 */
#include "hud/menus/CUiMenuEscapeAbility.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/AbilityTooltip.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "ui/menus/CMenuBase.h"

DESCRIBE(CUiMenuEscapeAbility, CExtendedBehaviour)
    FIELDS(icon, hitPoint, contentHolder, pips, hasParentMenu)
    ATTRIBUTES(NEEDED(icon, hitPoint))
END

void CUiMenuEscapeAbility::Init(Sprite* sprite, EAbilityId newAbilityId, CMenuBase* menu, int earlierCopies) {
    icon->SetSprite(sprite);
    abilityId = newAbilityId;
    if (const CConfigAbility* ability = CResources::GetAbilityConfig(abilityId))
        icon->SetColor(ability->tint);
    parentMenu = menu;
    // With two earlier copies the first two pips are on and the others off. More copies than pips
    // just switch them all on.
    for (size_t i = 0; i < pips.size(); i++)
        pips[i]->SetActive(static_cast<int>(i) < earlierCopies);
    GetObject().SetActive(true);
}

void CUiMenuEscapeAbility::SetVisible(bool state) {
    if (contentHolder)
        contentHolder->SetActive(state);
}

void CUiMenuEscapeAbility::OnClick(PointerEvent&) {
    // A missing content holder counts as shown, but a missing parent menu counts as closed unless
    // `hasParentMenu` is off.
    bool isMenuOpen = !hasParentMenu || (parentMenu && parentMenu->IsActive());
    bool isShown = !contentHolder || contentHolder->IsActive();
    if (abilityId == EAbilityId::None || !isMenuOpen || !isShown || !RectTrans())
        return;
    ShowAbilityTooltip(abilityId, *hitPoint, 0.5f);
}

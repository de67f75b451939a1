/*
 * Shows one ability as a card that asks its menu before flipping its check mark, and opens a
 * tooltip on request. Init must run before a tap, because the handlers use the menu and ability it
 * stores.
 */
#include "hud/menus/CUiMenuDeadPrepperElementBase.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/AbilityTooltip.h"
#include "hud/menus/CUiIngameAbilityIcon.h"
#include "hud/menus/CUiMenuDeadPrepper.h"
#include "platform/ui/RectTransform.h"
#include "services/CSoundEngine.h"
#include "services/UiSounds.h"

DESCRIBE(CUiMenuDeadPrepperElementBase, CExtendedBehaviour)
    FIELDS(icon, checker)
    ATTRIBUTES(NEEDED(icon, checker))
    HANDLERS(OnAbilityButtonClick, OnInfoButtonClick)
END

void CUiMenuDeadPrepperElementBase::Init(CUiMenuDeadPrepper& menu, EAbilityId newAbility) {
    deadPrepperMenu = &menu;
    ability = newAbility;
    icon->SetAbility(ability);
    // Starts the card unselected, as OnAbilityButtonClick only toggles the mark and does not set
    // it outright.
    checker->SetActive(false);
    GetObject().SetActive(true);
}

void CUiMenuDeadPrepperElementBase::OnAbilityButtonClick() {
    if (!deadPrepperMenu->OnElementClick(*this))
        return;
    checker->SetActive(!checker->IsActive());
    CSoundEngine::PlaySound(UiSounds::press, &GetObject());
}

void CUiMenuDeadPrepperElementBase::OnInfoButtonClick() { ShowAbilityTooltip(ability, *CachedRectTransform(), 0.35f); }

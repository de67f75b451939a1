/*
 * Leaves all state to the account's rateUs object: the button's visibility follows HasRated, a
 * click opens the store through it, and regaining the focus tells it that the player is back.
 */
#include "app/menus/settings/CUiSettingsRateUs.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Button.h"

DESCRIBE(CUiSettingsRateUs, CUISettingsElementBase)
    FIELDS(button)
    ATTRIBUTES(NEEDED(button))
END

void CUiSettingsRateUs::Init() {
    Refresh();
    CButtonDebugger::OnClickAddListener(button.Get(), Bind<&CUiSettingsRateUs::button_Click>(this));
}

void CUiSettingsRateUs::Refresh() { button->GetObject().SetActive(!Account().rateUs.HasRated); }

void CUiSettingsRateUs::button_Click() { Account().rateUs.OpenStore(ERateUsSuccessSource::SettingsMenuButton); }

void CUiSettingsRateUs::OnFocus(bool hasFocus) {
    // The focus can also change while no game instance exists; the account is left alone then.
    if (hasFocus && !CBaseGame::IsNull())
        Account().rateUs.OnReturn();
}

/*
 * Puts the player's id into a translated text. The result is a fixed string, so SetText must run
 * again after a change of language.
 */
#include "app/menus/settings/CUISettingsPlayerId.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "engine/texts/CTranslation.h"
#include "platform/ui/Text.h"

DESCRIBE(CUISettingsPlayerId, CExtendedBehaviour)
END

void CUISettingsPlayerId::SetText() {
    const std::string& id = CBaseGame::Instance()->LocalUserInfo().identificationId;
    Get<Text>()->SetText(CTranslation::Instance()->GetText("Menu.Settings.General.PlayerId", id));
}

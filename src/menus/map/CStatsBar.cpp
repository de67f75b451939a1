/*
 * Fills the bar with the player's picture, name and experience, and opens a progress page from up
 * to two buttons. Init sets everything up; after that SetName runs again when the account reports
 * a new name.
 */
#include "menus/map/CStatsBar.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "menus/main/PlayerAvatar.h"
#include "menus/map/CExpBar.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CStatsBar, CExtendedBehaviour)
    FIELDS(playerAvatarImage, userName, expBar, progressMenuButton, giftButton)
    ATTRIBUTES(NEEDED(playerAvatarImage, userName, expBar))
END

void CStatsBar::Init() {
    // Neither button is listed in NEEDED, so either may be left out.
    for (const Ref<Button>& button : {progressMenuButton, giftButton})
        if (button)
            CButtonDebugger::OnClickAddListener(button.Get(), Bind<&CStatsBar::OpenProgress>(this));
    StartRoutine(ShowPlayerAvatar(playerAvatarImage));
    SetName();
    Account().OnNameChanged += Bind<&CStatsBar::SetName>(this);
    expBar->Init();
}

RectTransform& CStatsBar::AvatarRect() const { return playerAvatarImage->GetRectTransform(); }

void CStatsBar::OpenProgress() {
    CMainMenu::Instance()->MainTabs()->Inner(CMainTabs::EPage::Progress, 0)->SwitchToThis();
}

// Shortens the name to the available width.
void CStatsBar::SetName() {
    const std::string& name = Account().playerName;
    userName->SetText(name.empty() ? "<name unknown>" : name);
    // The full text has to be set first, since FirstHidden measures it; a negative result means
    // that it fits. If 8 is the first hidden character, 6 are kept to make room for the dots.
    if (const int hidden = userName->FirstHidden(); hidden >= 0)
        userName->SetText(First(userName->GetText(), std::max(hidden - 2, 0)) + "...");
}

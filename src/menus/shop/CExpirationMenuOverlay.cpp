/*
 * Lays a cover over content that has expired or is switched off. Init stores the questions and
 * fills in defaults for some of those left null; Refresh asks them again and sets the cover, the
 * button and the text to match. Nothing here watches the clock, so the cover changes only on
 * Refresh.
 */
#include "menus/shop/CExpirationMenuOverlay.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "net/client/CServerHits.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"

DESCRIBE(CExpirationMenuOverlay, CExtendedBehaviour)
    FIELDS(overlayCanvasGroup, reloadButton, text, expiredLangKey, disabledLangKey)
    ATTRIBUTES(NEEDED(overlayCanvasGroup, reloadButton, text))
END

static bool AreDealsOver() {
    CBaseGame& game = *CBaseGame::Instance();
    // The deals still hold at the very value of ValidUntil: if it is 1000, a time of 1000 gives
    // false and 1001 gives true.
    return game.LocalUserInfo().dailyDeals.ValidUntil < game.ServerHits().ServerTime.EpochTime();
}

void CExpirationMenuOverlay::Init(Question newIsExpired, Question isReadyToReload, std::function<void()> reloadAction,
                                  std::string_view reloadFailLangKey, Question disabledNoButton) {
    isExpired = newIsExpired ? std::move(newIsExpired) : AreDealsOver;
    isDisabledWithNoButton = std::move(disabledNoButton);
    if (!isReadyToReload)
        isReadyToReload = [] { return true; };
    if (!reloadAction)
        reloadAction = [] { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); };
    switchButton = reloadButton->Get<CUiSwitchableButton>();
    switchButton->Init(std::move(isReadyToReload),
                       reloadFailLangKey.empty() ? "Menu.Shop.NotReadyToReload" : reloadFailLangKey,
                       std::move(reloadAction), nullptr);
    buttonCG = reloadButton->Get<CanvasGroup>();
    // Comes last, since it calls isExpired and uses switchButton and buttonCG, all set above.
    Refresh();
}

void CExpirationMenuOverlay::Refresh() {
    // A missing question counts as not disabled. If both are true, disabled wins: its text is
    // chosen and the button is hidden.
    bool expired = isExpired(), disabled = isDisabledWithNoButton && isDisabledWithNoButton();
    CExtension::SetEnableCanvas(*overlayCanvasGroup, expired || disabled);
    if (expired || disabled)
        switchButton->Refresh();
    CExtension::SetEnableCanvas(*buttonCG, !disabled);
    // An empty key leaves the text as it is.
    if (const std::string& key = disabled ? disabledLangKey : expiredLangKey; !key.empty())
        text->SetText(CTranslation::Instance()->GetText(key));
}

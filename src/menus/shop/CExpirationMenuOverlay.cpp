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
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Text.h"

DESCRIBE(CExpirationMenuOverlay, CExtendedBehaviour)
    FIELDS(overlayCanvasGroup, reloadButton, text, expiredLangKey, disabledLangKey)
    MARKS(NEEDED(reloadButton))
END

static bool AreDealsOver() {
    CBaseGame& game = *CBaseGame::Instance();
    return game.LocalUserInfo().dailyDeals.ValidUntil < game.ServerHits().ServerTime.EpochTime();
}

void CExpirationMenuOverlay::Init(Question pIsExpired, Question pIsReadyToReload, std::function<void()> pReloadAction,
                                  std::string_view pReloadFailLangKey, Question pDisabledNoButton) {
    isExpired = pIsExpired ? std::move(pIsExpired) : AreDealsOver;
    isDisabledWithNoButton = std::move(pDisabledNoButton);
    if (!pIsReadyToReload)
        pIsReadyToReload = [] { return true; };
    if (!pReloadAction)
        pReloadAction = [] { CBaseGame::Instance()->SceneManager().LoadConnectingScreen(); };
    switchButton = reloadButton->Get<CUiSwitchableButton>();
    switchButton->Init(std::move(pIsReadyToReload),
                       pReloadFailLangKey.empty() ? "Menu.Shop.NotReadyToReload" : pReloadFailLangKey,
                       std::move(pReloadAction), nullptr);
    buttonCG = reloadButton->Get<CanvasGroup>();
    Refresh();
}

void CExpirationMenuOverlay::Refresh() {
    bool expired = isExpired(), disabled = isDisabledWithNoButton && isDisabledWithNoButton();
    CExtension::SetEnableCanvas(*overlayCanvasGroup, expired || disabled);
    if (expired || disabled)
        switchButton->Refresh();
    CExtension::SetEnableCanvas(*buttonCG, !disabled);
    if (const std::string& key = disabled ? disabledLangKey : expiredLangKey; !key.empty())
        text->SetText(CTranslation::Instance()->GetText(key));
}

/*
 * Fills in the offer of the premium pass and starts its purchase. The texts are set each time the
 * menu starts to open, so that season, bonuses and price are current. The purchase can outlast the
 * menu: once the server has validated it, the callback updates the status bar, counts the purchase
 * and makes the pass page request its data again.
 */
#include "menus/pass/CBattlePassPurchaseMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/CAccountRules.h"
#include "data/CBattleIncome.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CStatusBar.h"
#include "menus/pass/CBattlePassMenu.h"
#include "menus/pass/PassPrice.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/CShop.h"

DESCRIBE(CBattlePassPurchaseMenu, CMenuBase)
    FIELDS(seasonText, price, energyBonusText, moreScrapText)
    ATTRIBUTES(NEEDED(seasonText, price, energyBonusText, moreScrapText))
    HANDLERS(Buy, Exit)
END

void CBattlePassPurchaseMenu::MenuOpenStart() {
    CMenuBase::MenuOpenStart();
    const CTranslation& texts = *CTranslation::Instance();
    // Season ids start at 0, so id 0 is shown as season 1.
    seasonText->SetText(texts.GetText("Menu.BattlePass.Season", Account().battlePass.SeasonId + 1));
    energyBonusText->SetText(
        texts.GetText("Menu.BattlePass.PurchaseMenu.EnergyLimit", CAccountRules::premiumPassEnergy));
    // The share is a fraction: 0.2 is shown as 20.
    const int scrapPercentage = RoundHalfEven(CBattleIncome::battlePassScrapShare * 100);
    moreScrapText->SetText(texts.GetText("Menu.BattlePass.PurchaseMenu.MoreScrap", scrapPercentage));
    price->SetText(PassPrice());
}

// Close first, because the store's dialog opens above the menu. The gold in the safe is paid out with the pass.
void CBattlePassPurchaseMenu::Buy() {
    QueuCloseThisMenu();
    CBaseGame::Instance()->Shop().BuyForRealMoney(
        CCloudServices::remoteConfig().GetBattlePassProductId(),
        {.onServerValidation =
             [](const CValidatePurchaseResponse*) {
                 // Menu and page are looked up only now and nothing is captured, because this menu
                 // may be gone when the server answers.
                 CMainMenu& menu = *CMainMenu::Instance();
                 auto* page = menu.GetMenu<CBattlePassMenu>();
                 // The safe must be read before the request below, whose response can change its
                 // amount.
                 if (page->GoldenSafeGold() > 0)
                     menu.StatusBar()->IncreaseGold(page->GoldenSafeGold(), true,
                                                    ECurrencyModificationSource::BattlePassPremiumPurchaseGoldSafe,
                                                    &page->GoldenSafe());
                 // Incremented first, so that the reported count includes this purchase.
                 CAnalytics::BuyBattlePass(++Account().battlePass.PurchasedCount);
                 page->RequestData(false);
             },
         .source = ECurrencyModificationSource::BattlePassPremiumPurchase,
         .applyReward = false,
         .spendMoneySource = ESpendMoneySource::Shop});
}

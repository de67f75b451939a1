/*
 * Fills an offer card with one champion at a time: banner, rarity and store price. Find asks for
 * the champions on offer, given the reached chapter and a test for owned ones, Draw shows the one
 * it is given, and OnShown runs the button's tween. An offer is the champion's id as an int, so
 * Draw and the button cast it back.
 */
#include "menus/shop/CChampionOffer.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CResources.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigRarity.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/shop/IChampionPage.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CChampionOffer, COfferCardBase)
    FIELDS(tryFreeButton, banner, rarityBg, rarity, price, buttonTween)
    ATTRIBUTES(NEEDED(tryFreeButton, banner, rarityBg, rarity, price, buttonTween))
END

IChampionPage* CChampionOffer::Page() {
    // Each step may give null, so callers test the result: there may be no main menu, no tabs or
    // no such page.
    CVandTabsMenu* pages = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->MainTabs();
    return pages ? pages->GetContent<IChampionPage>(true) : nullptr;
}

void CChampionOffer::Init() {
    COfferCardBase::Init();
    CButtonDebugger::OnClickAddListener(tryFreeButton.Get(), Bind(this, [this] {
                                            if (IChampionPage* page = Page())
                                                page->ShowFromShop(static_cast<EChampionId>(Current()));
                                        }));
}

void CChampionOffer::OnParentMenuOpened(bool state) {
    // Set before Refresh, so that an OnShown call made during it already sees the new state.
    shouldTween = state;
    Refresh();
}

void CChampionOffer::Find(std::vector<int>& offers) const {
    const CLocalUserInfo& account = Account();
    // Without the page the button has nothing to open, so no champions are added to the list.
    if (Page())
        Offers::FindChampions(
            account.MaxReachedChapter(), [&account](EChampionId id) { return account.champs.HasChamp(id); }, offers);
}

void CChampionOffer::Draw(int offer) {
    if (!shown.Changes(offer))
        return;
    const auto id = static_cast<EChampionId>(offer);
    const CChampionData& champion = *CConfigGameValues::champions()[id];
    // With no config the banner keeps the sprite that it had.
    if (const CConfigChampion* config = CResources::GetChampionConfig(id))
        banner->SetSprite(config->PremiumBanner.Get());
    rarity->SetText(CConfigRarity::NameOf(champion.rarity));
    if (const CConfigRarity* colors = CResources::GetRarity(champion.rarity))
        rarityBg->SetColor(colors->PrimaryColor);
    if (!Offers::ShowStorePrice(*price, champion.price.storeProductId))
        Log::Error("Product " + champion.price.storeProductId + " was not found");
}

void CChampionOffer::OnShown(bool isShown) { buttonTween->SetTweening(isShown && shouldTween); }

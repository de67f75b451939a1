// Sequences that lead to rewards for ads and to the daily deals.
#include "account/CLocalUserInfo.h"
#include "data/CAccountRules.h"
#include "engine/AsyncResult.h"
#include "menus/boosters/CBoosterMenuItem.h"
#include "menus/boosters/CBoostersMenu.h"
#include "menus/daily/CJourneyToTreasureMenu.h"
#include "menus/daily/CTreasureMapReward.h"
#include "menus/guidance/CGoToControllerBase.h"
#include "menus/guidance/GuidanceRules.h"
#include "menus/pass/CBattlePassMenu.h"
#include "menus/pass/CBattlePassReward.h"
#include "menus/shop/CShopMenu.h"
#include "menus/shop/CVandDailyDeal.h"
#include "menus/wheel/CLuckyWheelDeal.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "platform/ui/RectTransform.h"

using Guide = CGoToControllerBase;
using EtutorialArrowRotation::Down, EtutorialArrowRotation::Up;

// --- The shop --------------------------------------------------------------------------------------------------------

static Routine LeadToDeals(Guide& guide, std::vector<std::string> deals) {
    auto& shop = Guide::Page<CShopMenu>();
    co_await guide.SwitchMainTabAndWait(&shop);
    co_await guide.ScrollTo(&shop, shop.dailyDealsTransform());
    std::vector<RectTransform*> cards;
    // A guid without a card in the shop is skipped, so arrows appear only for deals that the page
    // can show.
    for (const std::string& deal : deals)
        if (const CVandDailyDeal* card = shop.GetDailyDeal(deal))
            cards.push_back(card->CachedRectTransform());
    guide.ShowArrows(shop, cards, Up, 150);
}

bool CGoToControllerBase::DailyDeal(EDailyDealToHighlight dailyDealToHighlight) {
    // Without this test, None would count as "not for an ad" below and lead to the other deals.
    if (dailyDealToHighlight == EDailyDealToHighlight::None)
        return false;
    const std::vector<std::string> deals = GuidanceRules::Deals(dailyDealToHighlight == EDailyDealToHighlight::ForAd);
    // The sequence takes the list by value, because it may still be waiting for the shop when this
    // function and its local list are gone.
    return !deals.empty() && Begin(LeadToDeals(*this, deals));
}

static Routine LeadToEnergy(Guide& guide) {
    auto& shop = Guide::Page<CShopMenu>();
    co_await guide.SwitchMainTabAndWait(&shop);
    co_await guide.ScrollTo(&shop, shop.EnergyForAdTransform());
    guide.ShowArrow(shop.EnergyForAdTransform(), Up, 200);
}

// The rule is tested first: if it fails, neither the coroutine nor Begin is reached and the caller
// gets false.
bool CGoToControllerBase::ShopEnergyAd() { return GuidanceRules::HasEnergyForAd() && Begin(LeadToEnergy(*this)); }

// --- The treasure journey --------------------------------------------------------------------------------------------

static Routine LeadToJourney(Guide& guide, GuidanceRules::SJourney journey) {
    auto& shop = Guide::Page<CShopMenu>();
    auto& map = Guide::Page<CJourneyToTreasureMenu>();
    co_await guide.SwitchMainTabAndWait(&shop);
    // The first crate entry stands for the treasure journey, so the player sees where the map
    // belongs in the shop before it opens. The list must not be empty.
    co_await guide.ScrollTo(&shop, shop.GetAllCratesTransforms().front());
    co_await guide.SwitchMainTabAndWait(&map);
    // The step is an index into the configured rewards, so Items must have the same order: step 3
    // points at Items()[3]. No step means that just the final reward is left.
    if (journey.step)
        guide.ShowArrow(&map.Items()[static_cast<size_t>(*journey.step)]->ParticleStart(), Up, 100);
    else
        guide.ShowArrow(&map.FinalRewardTransform(), Down, 200);
}

bool CGoToControllerBase::TreasureJourneyAd() {
    const auto journey = GuidanceRules::JourneyForAd();
    return journey && Begin(LeadToJourney(*this, *journey));
}

// --- Battle pass, lucky wheel and boosters ---------------------------------------------------------------------------

static Routine LeadToTier(Guide& guide, int tier) {
    auto& pass = Guide::Page<CBattlePassMenu>();
    co_await guide.SwitchMainTabAndWait(&pass);
    // Scrolling and the lookup of the reward need the loaded page, so this checks once per frame
    // until it is ready.
    while (pass.IsLoading())
        co_await NextFrame();
    // Tier 0 maps to 1 and the last tier to 0. With 31 tiers, tier 15 gives 1 - 15 / 30 = 0.5. The
    // casts matter: integer division would give 1 for each tier but the last.
    co_await guide.ScrollTo(&pass, 1 - static_cast<float>(tier) / static_cast<float>(CAccountRules::passTiers - 1));
    if (const CBattlePassReward* reward = pass.GetFreeRewardAtIndex(tier))
        guide.ShowArrow(reward->DoubleButtonTransform(), Up, 50);
}

bool CGoToControllerBase::BattlePassAd() {
    const auto* pass = CMainMenu::Instance()->GetMenu<CBattlePassMenu>();
    // The tier depends on the pass that the page knows, so without the page or its pass there is
    // nothing to look up.
    if (!pass || !pass->IsKnown())
        return false;
    // GuidanceRules has no access to the page, so the claimed state is handed in as a callback. It
    // is used only during this call, which keeps the captured pointer valid.
    const auto tier = GuidanceRules::TierToDouble(pass->PassId(), [pass](int i) { return pass->IsClaimed(i, false); });
    return tier && Begin(LeadToTier(*this, *tier));
}

static Routine LeadToWheel(Guide& guide) {
    auto& wheel = Guide::Page<CLuckyWheelMenu>();
    wheel.RequestOpen();
    co_await guide.SwitchMainTabAndWait(&wheel);
    // If the wheel has no deal for an ad, the sequence still opens the page but shows no arrow.
    if (const CLuckyWheelDeal* deal = wheel.GetDealForAd())
        guide.ShowArrow(deal->CachedRectTransform(), Down, 30);
}

bool CGoToControllerBase::LuckyWheelAd() {
    return Account().HasReachedChapter(EChapterId::Chapter3) &&
           Account().remainingAds[EAdType::LuckyWheel].UsesRemaining != 0 && Begin(LeadToWheel(*this));
}

static Routine LeadToBooster(Guide& guide, EBoosterId booster) {
    auto& boosters = Guide::Page<CBoostersMenu>();
    co_await guide.SwitchMainTabAndWait(&boosters);
    // The page gets this result and completes it after scrolling. Waiting for it keeps the arrow
    // from being placed while the list still moves.
    const AsyncResult<> isDone;
    boosters.ScrollToFreeItems(isDone);
    co_await isDone;
    if (const CBoosterMenuItem* item = boosters.GetBooster(booster))
        guide.ShowArrow(item->BuyButtonTransform(), Down, 50);
}

bool CGoToControllerBase::BoosterAd() {
    // None means that all boosters that BoosterForAd considers are already active.
    const EBoosterId booster = GuidanceRules::BoosterForAd();
    return booster != EBoosterId::None && Begin(LeadToBooster(*this, booster));
}

/*
 * Runs the battle pass page and its progress display on the menu bar. RequestData hides the list
 * and asks the server, SetData copies the answer into season and the account, and SetSeason then
 * fills and scrolls the list. Levels and unclaimed rewards are worked out from Pass().Kills when
 * needed, so a change to the kills, the claims or the premium state has to be followed by
 * RefreshAll. RefreshSeason ties the countdown to the season's end. Claims are merged in through
 * RefreshRewards, and buying a tier runs from BuyNextTier over OnNextTier to OnTierEnd.
 */
#include "menus/pass/CBattlePassMenu.h"
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CValueFormatter.h"
#include "data/ids/EChapterId.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CStatusBar.h"
#include "menus/pass/CBattlePassExtraRewards.h"
#include "menus/pass/CBattlePassLine.h"
#include "menus/pass/PassPrice.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "net/hits/CBatlePassUnlockTierRequest.h"
#include "net/hits/CGetBatlePassDataRequest.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "services/CAnalytics.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CMenuPreloader.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CBattlePassMenu, CPageOverMap<CVandScrollTabContent>)
    FIELDS(headerLevel, headerSliderText, headerKills, seasonText, timer, premiumPriceText, goldenSafeGold,
           headerSlider, buyButton, premiumOffer, premiumOwned, safeLock, levelLine, unlockTierButton, preloader,
           expiredOverlay, extraRewards, menuBar, menuBarBackground, menuLevel, sliderText, menuKills, notifyTime,
           slider, marker, notifyCG)
    ATTRIBUTES(NEEDED(seasonText, timer, premiumPriceText, goldenSafeGold, buyButton, premiumOffer, premiumOwned,
                      safeLock, levelLine, unlockTierButton, preloader, expiredOverlay, extraRewards))
    HANDLERS(Exit, Buy)
END

namespace {
using Rules = CAccountRules;
// Two days less a second, 2 * 86400 - 1.
constexpr int64_t noticeTime = 172799;        // seconds before the season's end
// Three days and a second, 3 * 86400 + 1.
constexpr int64_t timeBetweenOffers = 259201; // seconds until the premium pass is offered again

CLocalInfoBattlePass& Pass() { return Account().battlePass; }

// Adds only what is new and keeps the order: {0, 1} and {1, 2} give {0, 1, 2}.
void Merge(std::vector<int>& known, const std::vector<int>& more) {
    for (int index : more)
        if (!Contains(known, index))
            known.push_back(index);
}
} // namespace

void CBattlePassMenu::Init(CVandTabsMenu* menu, int index) {
    pool = ScrollArea()->Get<CBattlePassPooledScrollRect>();
    CPageOverMap::Init(menu, index);
    for (int i = 0; i < Rules::passTiers; i++)
        linesData.push_back({i});
    expiredOverlay->Init([this] { return countdown.IsOver(); }, [this] { return countdown.HasEnded(); });
    extraRewards->Init(*this);
    premiumPriceText->SetText(PassPrice());
    unlockTierButton->Init([] { return Account().Gold() >= Rules::tierPrice; }, "Menu.Shop.Tooltip.NotEnoughGold",
                           [this] { button_BuyNextTier(); }, nullptr);
    if (menuBar)
        CButtonDebugger::OnClickAddListener(menuBar.Get(), Bind(this, [this] { RequestData(true); }));
    // Claims under way count as claimed, so a change in them has to redraw the rows and counters.
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CBattlePassMenu::RefreshAll>(this);
    Account().OnServerRefresh += Bind<&CBattlePassMenu::RefreshSeason>(this);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { RefreshAll(); });
    // Starts the countdown from the season end stored in the account, so the timer and the menu
    // bar have values before the first response.
    RefreshSeason();
}

// --- The season ------------------------------------------------------------------------------------------------------

bool CBattlePassMenu::IsLoading() const { return preloader->IsActive(); }

void CBattlePassMenu::RequestData(bool justOpened) {
    // A hidden list with an active preloader tells Open that a load is under way. If this were set
    // after SwitchToThis, Open could start a second request.
    pool->SetActive(false);
    preloader->SetActive(true);
    // Each request gets its own number, and only the latest may fill the page. If request 1 is
    // pending and closing the page raises lastRequest to 2, the response to 1 is dropped.
    CPendingRequest().Ask([](auto... ends) { Hits().GetBattlePassDataRequest(ends...); },
                          Bind(this,
                               [this, justOpened, request = ++lastRequest](const CGetBatlePassDataResponse& response) {
                                   if (lastRequest == request)
                                       SetData(response, justOpened);
                               }),
                          [] {});
    SwitchToThis();
}

void CBattlePassMenu::SetData(const CGetBatlePassDataResponse& response, bool justOpened) {
    // The old claims and the season id are needed below, so both are read before season is
    // overwritten. Without isKnown, the empty first season could pass for the same one.
    std::vector<int> free = std::move(season.claimedFreeRewards), premium = std::move(season.claimedPremiumRewards);
    const bool isSame = isKnown && season.seadonId == response.data.seadonId;
    season = response.data;
    if (isSame && !justOpened) { // the response may lack claims made since the request
        Merge(season.claimedFreeRewards, free);
        Merge(season.claimedPremiumRewards, premium);
    }
    isKnown = true;
    goldenSafe = response.goldenSafeValue;
    if (!CConfigGameValues::battlePass().GetConfig(season.passId))
        Log::Error(Format("Unknown battle pass {0}", season.passId), this);
    // The account's copy is updated before SetSeason, because the countdown, the level and the
    // premium display read it from there.
    CLocalInfoBattlePass& pass = Pass();
    pass.SeasonId = season.seadonId;
    pass.SetSeasonEnd(season.seadonEndTime);
    pass.UpdateTierLevel(CurrentLevel());
    pass.SetPremiumEnabled(season.premiumEnabled);
    if (CStatusBar* statusBar = CMainMenu::Instance()->StatusBar())
        statusBar->Refresh(); // the premium pass raises the energy limit
    Account().Cleanup(true, false);
    preloader->SetActive(false);
    SetSeason(justOpened);
}

void CBattlePassMenu::SetSeason(bool justOpened) {
    pool->Init(linesData, true);
    pool->OnPoolResize += Bind(this, [this] { levelLine->SetLast(); });
    pool->SetActive(true);
    levelLine->SetLocalPosition(GetLevelLinePosition(CurrentLevel()));
    levelLine->SetLast();
    RefreshSeason();
    // On a repeated load the player keeps the scroll position and the chosen crate.
    if (!justOpened)
        return;
    extraRewards->SetBestReward();
    if (CurrentLevel() == Rules::passTiers)
        return ScrollToBottom();
    // Scroll to the border between reached and unreached tiers.
    const float view = pool->CachedRectTransform()->GetRect().height;
    const float hidden = ScrollArea()->Content()->GetRect().height - view;
    // Puts the border 70% down the view. With rows of 200, a view of 1000, content of 6000 and
    // level 10, above is 2000 - 700 = 1300 of 5000 hidden, so ScrollTo gets 0.74. At level 2 above
    // is -300, which is clamped to 0 and gives 1, the top.
    const float above = pool->elementHeight() * static_cast<float>(CurrentLevel()) - 0.7f * view;
    ScrollTo(1 - Clamp01(above / hidden));
}

Transform& CBattlePassMenu::GoldenSafe() const { return goldenSafeGold->GetTransform(); }
int CBattlePassMenu::CurrentLevel() const { return Rules::GetPassTier(Pass().Kills); }

const STransportBattlePassReward* CBattlePassMenu::DynamicReward(int index, bool isPremium) const {
    // The result points into season, so it must not be kept across SetData, which overwrites the
    // lists.
    const auto& chosen = isPremium ? season.premiumRewards : season.freeRewards;
    return FindIn(chosen, index, &STransportBattlePassReward::index);
}

bool CBattlePassMenu::IsClaimed(int index, bool isPremium) const {
    using Kind = CRewardClaims::EKind;
    // A claim that is sent but not yet answered counts too, so the reward isn't offered again
    // meanwhile. The extra crates are free rewards from index passTiers on.
    return Contains(isPremium ? season.claimedPremiumRewards : season.claimedFreeRewards, index) ||
           CRewardClaims::IsUnderWay({isPremium ? Kind::PremiumTier : Kind::FreeTier, index});
}

void CBattlePassMenu::RefreshRewards(const std::vector<int>& claimedFree, const std::vector<int>& claimedPremium,
                                     int safeGold) {
    Merge(season.claimedFreeRewards, claimedFree);
    Merge(season.claimedPremiumRewards, claimedPremium);
    if (!Pass().PremiumEnabled()) // with the premium pass the crate has already paid it
        goldenSafe += safeGold;
    RefreshAll();
}

int CBattlePassMenu::UnclaimedRewards() const {
    // Until the first response the claims are unknown, so the count kept in the account is used.
    if (!isKnown)
        return Pass().RewardsToClaim;
    // The extra crates follow the tiers in the same index range and count only as far as they are
    // earned.
    const int all = Rules::passTiers + Rules::GetExtraRewards(Pass().Kills);
    int free = 0, premium = 0;
    for (int i = 0; i < all; i++) {
        free += IsClaimed(i, false) ? 1 : 0;
        premium += IsClaimed(i, true) ? 1 : 0;
    }
    return Rules::GetUnclaimedPassRewards(Pass().Kills, free, premium, Pass().PremiumEnabled());
}

// --- Appearance ------------------------------------------------------------------------------------------------------

void CBattlePassMenu::RefreshAll() {
    for (CBattlePassLine* row : pool->ShownRows())
        row->Refresh();
    if (isKnown)
        Pass().RewardsToClaim = UnclaimedRewards();
    // SeasonId counts from 0, so 4 is shown as season 5.
    seasonText->SetText(CTranslation::Instance()->GetText("Menu.BattlePass.Season", Pass().SeasonId + 1));
    goldenSafeGold->SetText(isKnown ? GroupDigits(goldenSafe) : "");
    SetPremium();
    SetMenuBar();
    extraRewards->Refresh();
    const bool hasNext = isKnown && CurrentLevel() < Rules::passTiers;
    // When the last tier is bought, hasNext turns false at once, but the line must stay visible
    // until it has moved there; isTierComing holds it.
    levelLine->GetObject().SetActive(hasNext || isTierComing);
    unlockTierButton->SetInteractible(hasNext && !isTierComing);
    unlockTierButton->Refresh();
    expiredOverlay->Refresh();
}

void CBattlePassMenu::SetPremium() {
    const bool isOwned = Pass().PremiumEnabled();
    premiumOffer->SetActive(!isOwned);
    premiumOwned->SetActive(isOwned);
    safeLock->SetActive(!isOwned);
    // This runs on each refresh, so the check on call keeps a second routine from starting. The
    // routine ends by itself after the page closes, and Open starts it again.
    if (!isOwned && IsOpened() && !call.IsRunning())
        call = StartRoutine(AnimateBuyButton());
}

// Animates the buy button every few seconds while the page is open.
Routine CBattlePassMenu::AnimateBuyButton() {
    // After closing, the loop ends at its next wake-up. If the page opens again before that, the
    // same routine goes on.
    while (IsOpened() && !Pass().PremiumEnabled()) {
        buyButton->Get<CTweener>()->Tween();
        co_await Seconds(static_cast<float>(Random::Range(3, 5)));
    }
}

void CBattlePassMenu::SetMenuBar() {
    if (menuBar)
        menuBar->GetObject().SetActive(Account().HasReachedChapter(EChapterId::Chapter2));
    const int kills = Pass().Kills;
    const bool isComplete = kills >= Rules::killsOfPass;
    // Kills within the current tier. If a tier took 50 kills, 120 kills would show 20/50; a
    // complete pass shows a full bar instead of the remainder.
    const int inTier = isComplete ? Rules::killsPerTier : kills % Rules::killsPerTier;
    const std::string progress = isComplete ? CTranslation::Instance()->GetText("Menu.BattlePass.Complete")
                                            : Format("{0}/{1}", inTier, Rules::killsPerTier);
    const auto show = [&](const Ref<Slider>& bar, const Ref<Text>& text, const Ref<SceneObject>& skull,
                          const Ref<Text>& level) {
        // The page header and the menu bar display are optional. The slider stands for its whole
        // group, so the text, skull and level must be set wherever it is.
        if (!bar)
            return;
        bar->SetMax(static_cast<float>(Rules::killsPerTier));
        bar->SetValue(static_cast<float>(inTier));
        text->SetText(progress);
        skull->SetActive(!isComplete);
        level->SetText(ToText(CurrentLevel()));
    };
    show(headerSlider, headerSliderText, headerKills, headerLevel);
    show(slider, sliderText, menuKills, menuLevel);
    const int waiting = UnclaimedRewards();
    if (menuBarBackground)
        menuBarBackground->SetImage(waiting > 0 ? 1 : 0);
    if (marker)
        marker->SetValue(std::max(waiting, 0));
    SetNotify();
}

// In the last two days of the season, remind owners of the premium pass.
void CBattlePassMenu::SetNotify() {
    const int64_t left = Pass().SeasonEndTime - ServerNow();
    const bool isDue = Pass().SeasonEndTime >= 0 && Pass().PremiumEnabled() && left <= noticeTime;
    if (!notifyCG)
        return;
    CExtension::SetEnableCanvas(*notifyCG, isDue);
    // Punches in seconds that divide by 10, such as 172790. RefreshAll leads here as well as the
    // countdown, so several calls can fall into one second; IsRunning keeps a second punch from
    // starting over the first.
    if (isDue && left % 10 == 0 && !punch.IsRunning())
        punch = Tweens::PunchScale(&notifyCG->GetTransform(), {0.2f, 0.2f, 0}, 0.5f);
}

void CBattlePassMenu::RefreshSeason() {
    // Compared before Start replaces the end. It keeps a later refresh with the same end from
    // resetting the kills again.
    const bool isNew = countdown.End() != Pass().SeasonEndTime;
    countdown.Start(*this, {.end = Pass().SeasonEndTime,
                            .onTick =
                                [this](int64_t left) {
                                    const std::string time = CValueFormatter::FormatTime(left, true);
                                    timer->SetText(time);
                                    // Comes before the check below, which reads the canvas group
                                    // that SetNotify switches.
                                    SetNotify();
                                    if (notifyCG && notifyCG->IsInteractable())
                                        notifyTime->SetText(time);
                                },
                            .onExpired =
                                [this] {
                                    if (countdown.IsOver())
                                        OnSeasonOver();
                                    RefreshAll();
                                }});
    if (isNew && countdown.IsOver()) // it ended while the menu was loading
        OnSeasonOver();
    RefreshAll();
}

void CBattlePassMenu::OnSeasonOver() {
    // Level and progress follow from this number; both callers run RefreshAll afterwards to show
    // the reset.
    Pass().Kills = 0;
    if (CMainMenuManager* menus = IsOpened() ? CMainMenu::Instance()->MainMenuManager() : nullptr)
        for (EMenuMain offer : {EMenuMain::BattlePassPurchase, EMenuMain::PurchaseConfirm})
            menus->CloseMenu(offer);
}

// --- The page --------------------------------------------------------------------------------------------------------

void CBattlePassMenu::Open() {
    CPageOverMap::Open();
    if (!IsLoading() && !pool->IsActive()) // opened without RequestData
        RequestData(true);
    SetPremium();
}

void CBattlePassMenu::OnCloseStart() {
    CPageOverMap::OnCloseStart();
    if (IsLoading())
        lastRequest++; // ignore the pending response
}

void CBattlePassMenu::Close() {
    CPageOverMap::Close();
    // The hidden list also makes the next Open ask the server again.
    if (pool) // null when the parent closes this page before Init
        pool->SetActive(false);
    preloader->SetActive(false);
}

void CBattlePassMenu::OnOpenEnd() {
    CPageOverMap::OnOpenEnd();
    // The premium pass is offered unasked only after the pause, during a season and to players
    // without it.
    if (!IsPauseOver(Pass().LastSeenTime, timeBetweenOffers, ServerNow()) || countdown.IsOver() ||
        Pass().PremiumEnabled())
        return;
    Buy();
    Pass().LastSeenTime = ServerNow();
}

void CBattlePassMenu::Buy() {
    if (IsLoading())
        return;
    if (countdown.IsOver())
        return Explain("Menu.BattlePass.Expired");
    if (Pass().PremiumEnabled())
        return Explain("Menu.Shop.Tooltip.AlreadyBought");
    if (CMainMenuManager* menus = CMainMenu::Instance()->MainMenuManager())
        if (menus->HasMenu(EMenuMain::BattlePassPurchase))
            menus->OpenMenu(EMenuMain::BattlePassPurchase);
}

CBattlePassReward* CBattlePassMenu::GetFreeRewardAtIndex(int index) const {
    // Only tiers that a row currently shows have a reward object; for others the result is null.
    // Don't keep it, as scrolling can give the row another tier.
    const CBattlePassLine* row = pool->RowOf(index);
    return row ? &row->FreeReward() : nullptr;
}

// --- Buying a tier ---------------------------------------------------------------------------------------------------

Vec3 CBattlePassMenu::GetLevelLinePosition(int index) const {
    // Level 0 lies at the top of the content; level 3 with rows of 200 lies 600 below it, at the
    // lower edge of the third row.
    const RectTransform& content = *ScrollArea()->Content();
    return {0, content.GetRect().Top() - pool->elementHeight() * static_cast<float>(index), 0};
}

void CBattlePassMenu::button_BuyNextTier() {
    auto* dialog = CMainMenu::Instance()->MainMenuManager()->GetMenu(EMenuMain::PurchaseConfirm);
    if (dialog)
        static_cast<CPurchaseConfirmMenu*>(dialog)->SetBattlePassNextTier([this] { BuyNextTier(); });
}

void CBattlePassMenu::BuyNextTier() {
    // Sets the flag and reads its old value in one step, so a second confirmation during a
    // purchase does nothing. OnTierEnd clears it.
    if (std::exchange(isTierComing, true))
        return;
    unlockTierButton->SetInteractible(false);
    // The kills and the tier level are booked even if the page is gone by then; only OnNextTier
    // needs self.
    CPendingRequest().AskForAccount([](auto... ends) { Hits().BattlePassUnlockTier(ends...); },
                                    [self = Ref<CBattlePassMenu>(this)](const CBatlePassUnlockTierResponse& response) {
                                        CAnalytics::ServerCurrencyChanged(response.analyticsData);
                                        CAnalytics::SpendGoldCoins(Rules::tierPrice,
                                                                   ESpendGoldCoinsSource::MenuBattlePassTierUnlock);
                                        // A whole tier's kills are added, so progress within the
                                        // tier stays. With 50 kills per tier, 120 becomes 170:
                                        // level 2 turns into 3 and the bar still shows 20.
                                        Pass().Kills += Rules::killsPerTier;
                                        Pass().UpdateTierLevel(Rules::GetPassTier(Pass().Kills));
                                        // totals of earlier responses don't include this price
                                        Account().ResetCleanup();
                                        if (self)
                                            self->OnNextTier();
                                    },
                                    Bind<&CBattlePassMenu::OnTierEnd>(this));
}

void CBattlePassMenu::OnTierEnd() {
    // Cleared before RefreshAll, which reads isTierComing to hide the line or enable the button.
    isTierComing = isLineMoving = false;
    RefreshAll();
}

// The new tier's rewards are unlocked when the line has passed them.
void CBattlePassMenu::OnNextTier() {
    isLineMoving = true;
    CMainMenu::Instance()->StatusBar()->IncreaseGold(-Rules::tierPrice, false,
                                                     ECurrencyModificationSource::BattlePassBuyNextTier);
    // Updates only the bars; the rows get their refresh from OnTierEnd, when the line has arrived.
    SetMenuBar();
    // Kills already include the new tier, so CurrentLevel gives the line's new place, one row
    // lower.
    Tweens::Move(levelLine.Get(), GetLevelLinePosition(CurrentLevel()), 1, Space::Local, Axes::Y)
        .Ease(EaseKind::OutBounce)
        .OnDone(Bind<&CBattlePassMenu::OnTierEnd>(this));
}

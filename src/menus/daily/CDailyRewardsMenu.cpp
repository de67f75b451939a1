/*
 * Keeps two rows of buttons, daily and entry rewards, in step with the account. Set is the common
 * path: it runs at the start, after a change of the claims, after a server refresh and when the
 * countdown expires, and derives each button's state anew. A press on a claimable button leads to
 * Claim, which hands CRewardClaims the expected gains, the request to send and a function that
 * stores the answer in the account.
 */
#include "menus/daily/CDailyRewardsMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CValueFormatter.h"
#include "data/RewardVisuals.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/screens/CTrayIcon.h"

DESCRIBE(CDailyRewardsMenu, CPageOverMap<CVandTabContent>)
    FIELDS(timer, getRewardText, timerCG, dailyRewards, entryRewards, menuButton)
    ATTRIBUTES(NEEDED(timer, getRewardText, timerCG))
    HANDLERS(Exit)
END

using Kind = CRewardClaims::EKind;

void CDailyRewardsMenu::Init(CVandTabsMenu* menu, int newIndex) {
    CPageOverMap::Init(menu, newIndex);
    for (bool isDaily : {true, false}) {
        // Starts again for each row, since both kinds count from 0 in their own config table.
        int index = 0;
        for (const Ref<CDailyRewardButton>& button : isDaily ? dailyRewards : entryRewards)
            button->Init(
                index++, [this, isDaily](CDailyRewardButton& pressed) { Claim(pressed, isDaily); }, !isDaily);
    }
    if (menuButton)
        CButtonDebugger::OnClickAddListener(menuButton->Get<Button>(), Bind<&CDailyRewardsMenu::button_Open>(this));
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CDailyRewardsMenu::Set>(this);
    Account().OnServerRefresh += Bind<&CDailyRewardsMenu::Set>(this);
    Set();
}

// --- Availability ----------------------------------------------------------------------------------------------------

bool CDailyRewardsMenu::AllDailyClaimed() const {
    // The account holds the index of the last claimed reward, so seven buttons are used up at 6: 6
    // + 1 >= 7.
    return Account().dailyRewards.currentlyClaimedDayReward + 1 >= static_cast<int>(dailyRewards.size());
}
bool CDailyRewardsMenu::AllEntryClaimed() const {
    return Account().dailyRewards.currentlyClaimedEntryReward + 1 >= static_cast<int>(entryRewards.size());
}
int64_t CDailyRewardsMenu::TimeToNextDaily() const {
    // Zero or less also means that the reward is due, so a result of -1 alone doesn't prove that
    // none is left; AllDailyClaimed() does.
    return AllDailyClaimed() ? -1 : Account().dailyRewards.nextDailyRewardClaimTime - ServerNow();
}
int64_t CDailyRewardsMenu::TimeToNextEntry() const {
    return AllEntryClaimed() ? -1 : Account().dailyRewards.nextEntryRewardClaimTime - ServerNow();
}

CDailyRewardsMenu::EClaimState CDailyRewardsMenu::StateOf(int index, bool isDaily) const {
    const CLocalInfoDailyRewards& rewards = Account().dailyRewards;
    const int last = isDaily ? rewards.currentlyClaimedDayReward : rewards.currentlyClaimedEntryReward;
    // A claim under way already counts as claimed. Otherwise the button could be pressed again
    // until the account has the answer.
    if (index <= last || CRewardClaims::IsUnderWay({isDaily ? Kind::Day : Kind::Entry, index}))
        return EClaimState::Claimed;
    const int64_t wait = isDaily ? TimeToNextDaily() : TimeToNextEntry();
    // Rewards are claimed strictly in order: if the last one is 2 and the wait is over, 3 can be
    // claimed and 4 can't. When none is left the wait is -1, but then no button has the index last
    // + 1.
    return index == last + 1 && wait <= 0 ? EClaimState::CanClaim : EClaimState::CannotClaim;
}

bool CDailyRewardsMenu::SetStates(const std::vector<Ref<CDailyRewardButton>>& buttons, bool isDaily) {
    bool isAnyClaimable = false;
    for (const Ref<CDailyRewardButton>& button : buttons) {
        const EClaimState state = StateOf(button->Index(), isDaily);
        button->SetAppearance(); // amounts grow with the chapter
        button->SetClaimState(state);
        isAnyClaimable |= state == EClaimState::CanClaim;
    }
    return isAnyClaimable;
}

void CDailyRewardsMenu::Set() {
    // Both rows are updated before the results are combined. Calls placed directly in an || would
    // skip the daily row whenever an entry reward can be claimed.
    const bool hasEntry = SetStates(entryRewards, false), hasDaily = SetStates(dailyRewards, true);
    SetTimer();
    if (!menuButton)
        return;
    if (auto* look = menuButton->InChildren<CMultiImage>(true))
        look->SetImage(hasEntry || hasDaily ? 1 : 0);
    if (auto* marker = menuButton->InChildren<CMenuSourceMarker>(true))
        marker->SetValue(hasEntry || hasDaily ? 1 : 0);
    // The icon stays hidden until the first game has been played, and disappears once both rows
    // are used up.
    menuButton->SetActive(!(AllDailyClaimed() && AllEntryClaimed()) && Account().totalGamesPlayed > 0);
}

// Counts down to the next reward of either kind. While one can be claimed, or if one kind is used up, a text replaces
// the countdown, which still runs to unlock the other reward in time.
void CDailyRewardsMenu::SetTimer() {
    // With a braced list std::minmax returns values, so nothing refers to the temporaries. Waits
    // of 40 and 3000 show a countdown of 40; waits of -1 and 3000 show the text while the
    // countdown runs for 3000.
    const auto [nearer, later] = std::minmax({TimeToNextEntry(), TimeToNextDaily()});
    const bool isWaiting = nearer > 0;
    const int64_t wait = isWaiting ? nearer : later;
    CExtension::SetEnableCanvas(*timerCG, isWaiting);
    getRewardText->SetEnabled(!isWaiting);
    // Expiry calls Set, which comes back here and starts the countdown for whichever reward is
    // next.
    countdown.Start(*this, {.end = wait > 0 ? ServerNow() + wait : -1,
                            .margin = 0,
                            .onTick = [this](int64_t left) { timer->SetText(CValueFormatter::FormatTime(left, true)); },
                            .onExpired = [this] { Set(); }});
}

// --- Claiming --------------------------------------------------------------------------------------------------------

void CDailyRewardsMenu::Claim(CDailyRewardButton& button, bool isDaily) {
    using enum ECurrencyModificationSource;
    // The state isn't checked again, because CDailyRewardButton::OnClick runs this only for a
    // reward that can be claimed.
    CRewardClaims* claims = CRewardClaims::Current();
    if (!claims)
        return;
    CRewardClaims::SClaim claim{.name = {isDaily ? Kind::Day : Kind::Entry, button.Index()},
                                .starts = button.Starts(),
                                .source = DailyRewardCurrency,
                                .cratePlacement = "DailyRewards",
                                .crateSource = DailyRewardCrate};
    for (ERewardId id : button.Rewards()) {
        const auto& reward = CConfigGameValues::rewards()[id];
        if (const auto* pack = dynamic_cast<const CConfigStaticRewards::CRewardConstant*>(&reward))
            claim.gains = CRewardClaims::GainsOf(*pack);
        // One crate among the rewards is enough to mark the whole claim.
        claim.bringsCrate |= IsCrate(reward.rewardVisual);
    }
    claims->Claim<CClaimDailyRewardResponse>(
        std::move(claim),
        [isDaily](auto answered, auto failed, bool lock) {
            Hits().ClaimDailyRewardRequest(isDaily, lock, answered, failed);
        },
        [](const CClaimDailyRewardResponse& response) {
            // The account must have the new data for StateOf to find this reward claimed once the
            // claim is no longer under way. The returned pointer leads into the response and is
            // valid only as long as that is.
            Account().dailyRewards.Replace(response.newData);
            return &response.rewards;
        });
}

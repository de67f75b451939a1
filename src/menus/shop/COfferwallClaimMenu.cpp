/*
 * Runs a loop that opens this menu once for each waiting reward. Begin stores the callback that
 * marks the loop as running, and OpenNextLater leads to OpenNext, which opens the menu or ends the
 * loop. A click on the claim button asks the server, updates the local list, shows the gain and
 * closes the menu. The server's response and the end of closing each try to open the next reward,
 * and the later of the two succeeds. EndLoop runs when nothing is left or the request fails.
 */
#include "menus/shop/COfferwallClaimMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/hits/COfferwallClaimRequest.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "ui/menus/CMenuManagerBase.h"
#include <utility>

DESCRIBE(COfferwallClaimMenu, CMenuBase)
    FIELDS(claimButton, particleStart, multiplier, multiplierText, rewardAmountText)
    ATTRIBUTES(NEEDED(claimButton, multiplier, multiplierText, rewardAmountText))
END

CMenuBase& COfferwallClaimMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    CButtonDebugger::OnClickAddListener(claimButton.Get(), Bind<&COfferwallClaimMenu::OnButtonClaim>(this));
    return CMenuBase::Init(manager, isResourceMenu);
}

void COfferwallClaimMenu::Begin(std::function<void()> done) {
    // Also serves as the flag of a running loop, so an empty function would never start one.
    loopEnded = std::move(done);
    Manager()->StartRoutine(OpenNextLater(this));
}

COfferwallClaimMenu::SAmounts
COfferwallClaimMenu::AmountsOf(const CLocalInfoOfferwall::CLocalInfoOfferwallReward& reward) {
    // The stored reward already includes the multiplier, so it is divided out for display: 150
    // with 1.5 gives 100 and "x1.5". A multiplier of zero or less counts as 1.
    const float times = reward.Multiplier > 0 ? reward.Multiplier : 1;
    return {RoundHalfEven(static_cast<float>(reward.Reward) / times), times};
}

void COfferwallClaimMenu::MenuOpenStart() {
    // Lifts the block that OnButtonClaim set while this reward was still to come.
    CMainMenu::Instance()->ReleaseInput();
    CMenuBase::MenuOpenStart();
    const auto* reward = Account().offerwall.GetNextReward();
    if (!reward)
        return;
    const SAmounts amounts = AmountsOf(*reward);
    rewardAmountText->SetText(ToText(amounts.earned));
    multiplierText->SetText(Format("x{0:0.#}", amounts.multiplier));
    CExtension::SetEnableCanvas(*multiplier, amounts.multiplier != 1);
}

void COfferwallClaimMenu::OnButtonClaim() {
    CLocalInfoOfferwall& waiting = Account().offerwall;
    if (isWaiting || !waiting.HasOffersToClaim())
        return;
    // A copy, because the amount is still read after ClaimCurrent.
    const CLocalInfoOfferwall::CLocalInfoOfferwallReward reward = *waiting.GetNextReward();
    // Stops a second click from claiming again before the response arrives.
    isWaiting = true;
    AskServer(reward.EventId, reward.Multiplier);
    waiting.ClaimCurrent();
    CTransportReward gold;
    // The full amount, with the multiplier included, unlike the number in the menu.
    gold.reward.hardCurrency = static_cast<int>(reward.Reward);
    if (IMainMenu* menu = IMainMenu::Current())
        menu->ShowGains(gold, ECurrencyModificationSource::OfferwallReward, CRewardClaims::From(particleStart.Get()));
    QueuCloseThisMenu();
    if (waiting.HasOffersToClaim())
        CMainMenu::Instance()->BlockInput(); // until the next reward is shown
}

void COfferwallClaimMenu::AskServer(const std::string& event, float multiplier) {
    CPendingRequest().AskForAccount([=](auto... ends) { Hits().ClaimOfferwallReward(event, multiplier, ends...); },
                                    [self = Ref<COfferwallClaimMenu>(this)](const COfferwallClaimResponse& response) {
                                        CAnalytics::ServerCurrencyChanged(response.analyticsData);
                                        // The server's list and gold total take the place of the
                                        // local state even if the menu no longer exists. Only the
                                        // continuation of the loop needs the menu.
                                        Account().offerwall.Replace(response.newOfferwallData);
                                        Account().SetFinalGold(response.newHardCurrencyValue);
                                        if (!self)
                                            return;
                                        self->isWaiting = false;
                                        self->Manager()->StartRoutine(OpenNextLater(self));
                                    },
                                    Bind<&COfferwallClaimMenu::EndLoop>(this));
}

void COfferwallClaimMenu::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    Manager()->StartRoutine(OpenNextLater(this));
}

Routine COfferwallClaimMenu::OpenNextLater(Ref<COfferwallClaimMenu> self) {
    co_await NextFrame(); // the manager releases the menu only after it has closed
    // Without rewards there is no need to wait for a turn: OpenNext then just ends the loop.
    if (Account().offerwall.HasOffersToClaim())
        co_await CMainMenu::Instance()->WaitForTurn(ETurn::News);
    // The menu may have been destroyed during the waits above.
    if (self)
        self->OpenNext();
}

// The next reward waits for both the response to the last one and a closed menu.
void COfferwallClaimMenu::OpenNext() {
    // If the response comes while the menu is still closing, this call does nothing and the one
    // from MenuCloseEnd opens the next reward. If the menu closes first, isWaiting holds it back
    // until the response.
    if (isWaiting || MenuState() != EMenuState::Closed || !IsOfferwallLoopRunning())
        return;
    if (!Account().offerwall.HasOffersToClaim())
        return EndLoop();
    Manager()->OpenMenu(EMenuMain::OfferwallClaim, nullptr, Bind(this, [this](EMenuResult) { EndLoop(); }));
}

void COfferwallClaimMenu::EndLoop() {
    // Reset before the check, so that a failed request frees the claim button even if no loop is
    // running.
    isWaiting = false;
    if (!IsOfferwallLoopRunning())
        return;
    CMainMenu::Instance()->ReleaseInput();
    // The callback is taken out before it is called, so the loop already counts as ended and the
    // callback may call Begin again.
    std::exchange(loopEnded, nullptr)();
}

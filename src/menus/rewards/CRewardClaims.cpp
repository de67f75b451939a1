/*
 * Carries a claim from the press to the account. Begin turns away a press that may not claim and
 * plays an ad if the claim asks for one; Start then sends the request and shows the gains before
 * any answer is there. The answer comes back through OnResponse or End, which are static and check
 * that the menu is alive, since it may have closed meanwhile. Start and End share the account's
 * wait for a crate, which also blocks other claims through MayClaim. The remaining functions work
 * out, show or credit what a pack holds.
 */
#include "menus/rewards/CRewardClaims.h"
#include "account/CLocalUserInfo.h"
#include "app/IBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardAnimationQueue.h"
#include "net/records/Currencies.h"
#include "platform/text/Format.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>

using EFor = CPendingRequest::EFor;

DESCRIBE(CRewardClaims, CExtendedBehaviour)
END

CRewardClaims* CRewardClaims::Current() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->Get<CRewardClaims>();
}

// Serves as the key of a pending claim: Claim opens its request under this text and IsUnderWay
// searches for the same text. Two claims that agree in kind, number and guid therefore count as
// one.
std::string CRewardClaims::SName::Text() const { return Format("{0} {1} {2}", kind, number, guid); }

bool CRewardClaims::IsUnderWay(const SName& name) { return CPendingRequest::IsAnyPending(EFor::Press, name.Text()); }

// Two stages are covered: the account's flag while the crate is requested, and the animation queue
// while the crate waits there or is being opened.
bool CRewardClaims::IsCrateComing() {
    const CRewardAnimationQueue* shown = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->RewardAnimationQueue();
    return Account().rewardsToClaim.WaitingForCrate() || (shown && shown->HoldsCrate());
}

// A pending ad blocks every claim, whatever its name, while a pending press blocks only the claim
// with the same name. Different claims can thus wait for their responses side by side, unless one
// of them brings a crate.
bool CRewardClaims::MayClaim(const SName& name) {
    return !CPendingRequest::IsAnyPending(EFor::Ad) && !IsUnderWay(name) && !IsCrateComing();
}

// --- Press -----------------------------------------------------------------------------------------------------------

void CRewardClaims::Begin(SClaim claim, Send send) {
    if (!MayClaim(claim.name))
        return;
    if (claim.ad == EAdSources::None)
        return Start(claim, send);
    IBattleHost& host = BattleHost();
    if (!host.IsRewardedReady())
        return Explain("Dialog.AdCantBeLoaded");
    // Both callbacks hold a copy, and the second one does nothing else, so the request lives as
    // long as the host can still call either of them.
    const CPendingRequest ad(EFor::Ad);
    host.TryPlayRewarded(claim.ad,
                         Bind(this,
                              [this, ad, claim, send] {
                                  // Runs before Start, so whatever it changes is in place when the
                                  // request goes out.
                                  if (claim.adWatched)
                                      claim.adWatched();
                                  Start(claim, send);
                              }),
                         [ad] {});
}

void CRewardClaims::Start(const SClaim& claim, const Send& send) {
    // Set before sending, because End is what clears it: if the request ended inside the call,
    // setting it afterwards would leave the wait on and block further claims.
    if (claim.bringsCrate)
        Account().rewardsToClaim.WaitForCrate(true);
    send(claim);
    Show(claim);
    // Comes after send, which opens the pending request, so that listeners asking IsUnderWay can
    // already find this claim.
    Changed.Invoke();
}

// --- Animation -------------------------------------------------------------------------------------------------------

void CRewardClaims::FlyParts(EItemId id, int count, Transform* start) {
    // Needs an open main menu, which Show has checked before it calls this.
    CVandParticlesModule* particles = CMainMenu::Instance()->Particles(EParticlesModuleID::Items);
    const auto* look = CResources::GetItemConfig<CConfigItemBase>(id);
    if (!particles || !look)
        return;
    const auto& table = CConfigGameValues::items();
    const CLocalInfoItems::CLocalInfoItem* own = Account().items[id];
    // An item that the player doesn't own counts as level 1 without parts. With 10 parts won and
    // room for 4, the number of particles is worked out from 4.
    const int usable =
        table.GetRemainingPartsCount(own ? own->Level : 1, table.GetRarityItem(id), own ? own->Parts : 0);
    particles->SetStart(start);
    particles->SetSprite(look->icon.Get(), false, false);
    particles->Emit(CVandParticles::GetItemParticleAmount(std::min(count, usable)));
}

// Splits the gains in three: currencies go to ShowGains, boosters to ShowBoosters, and each item
// gets its own FlyParts. The item list is cleared from the copy for that reason; claim.gains keeps
// it.
void CRewardClaims::Show(const SClaim& claim) {
    IMainMenu* menu = IMainMenu::Current();
    if (!menu)
        return;
    CTransportReward shown;
    shown.reward = claim.gains;
    shown.reward.rewards.clear();
    menu->ShowGains(shown, claim.source, claim.starts);
    if (!claim.gains.boosters.empty())
        menu->ShowBoosters(claim.gains.boosters, claim.starts);
    for (const CTransportRewardItem& item : claim.gains.rewards)
        FlyParts(item.itemId, item.transportItemReward.addedParts, claim.starts.boosters.Get());
}

// The result depends on the highest chapter reached at the time of the call. The factor goes to
// AddPack alone; boosters and items are copied from the pack once.
CTransportRewardData CRewardClaims::GainsOf(const CConfigStaticRewardsBase::CRewardConstant& pack, int times) {
    CTransportRewardData gains;
    AddPack(gains, pack, Account().MaxReachedChapter(), times);
    gains.boosters = pack.boosters;
    // All parts are entered as added and none as compensated; FlyParts later limits what is shown
    // to what the player can use.
    for (const auto& part : pack.guarantedItems)
        gains.rewards.push_back({part.item, {.softCurrency = 0, .addedParts = part.count, .compensatedParts = 0}});
    return gains;
}

// Decides by the first booster in the list. An empty list or a kind without a record passes, and
// so does one owned booster; with two, the tooltip appears and the result is false.
bool CRewardClaims::CheckRoomFor(const std::vector<EBoosterId>& boosters) {
    const auto* own = boosters.empty() ? nullptr : Account().boosters[boosters.front()];
    if (!own || own->OwnedCount < 2)
        return true;
    Explain("General.Boosters.CannotClaim");
    return false;
}

// Gives every currency the same starting point as the boosters, for rewards that fly from a single
// cell or button.
SRewardStarts CRewardClaims::From(Transform* start) {
    SRewardStarts starts{.currencies = {}, .boosters = start};
    for (const SCurrency& one : Currencies())
        starts.currencies[one.id] = start;
    return starts;
}

// Silver is summed over all items so that it flies once: items paying 0, 30 and 20 give a single
// gain of 50. If the sum is 0, only the parts are credited.
void CRewardClaims::TakeParts(const std::vector<CTransportRewardItem>& items, ECurrencyModificationSource source,
                              Transform* start) {
    int silver = 0;
    for (const CTransportRewardItem& item : items) {
        Account().items.AddItem(item.itemId, item.transportItemReward.addedParts);
        silver += item.transportItemReward.softCurrency;
    }
    IMainMenu* menu = IMainMenu::Current();
    if (silver <= 0 || !menu)
        return;
    CTransportReward shown;
    shown.reward.softCurrency = silver;
    menu->ShowGains(shown, source, From(start));
}

// --- Response --------------------------------------------------------------------------------------------------------

void CRewardClaims::OnResponse(const CPendingRequest& open, const SClaim& claim, const CTransportReward* reward) {
    // A null reward means that the claim's Take function has credited everything itself, so only
    // End is left to do.
    CLocalInfoRewards& rewards = Account().rewardsToClaim;
    const bool isCrate = reward && IsCrate(reward->rewardVisualVisual);
    if (!open.IsMenuAlive()) { // without a menu, a crate is shown at the next visit
        if (reward && !isCrate)
            rewards.ConfirmReward(reward->guid, ECrateType::None, "", false);
        return;
    }
    // A crate is handed over with its placement and starts because it is still to be shown. For
    // other rewards, Start has already shown the claim's gains at the press.
    if (isCrate)
        rewards.ApplyReward(*reward, claim.cratePlacement, claim.crateSource, true, claim.starts);
    else if (reward)
        rewards.ClaimReward(*reward);
    // With more rewards queued, End is skipped and the wait for a crate stays on, so no other
    // claim can slip in between. Pages are still told to refresh.
    if (reward && !reward->nextQueuedRewards.empty()) // a crate may follow
        Current()->Changed.Invoke();
    else
        End(open, claim);
}

// Also serves as the failure callback of Claim, so a refused claim releases the wait in the same
// way as an answered one.
void CRewardClaims::End(const CPendingRequest& open, const SClaim& claim) {
    if (!open.IsMenuAlive())
        return;
    // Only the claim that switched the wait on may switch it off; otherwise a quest ending
    // meanwhile would unblock claims while a crate is still on its way.
    if (claim.bringsCrate)
        Account().rewardsToClaim.WaitForCrate(false);
    if (CRewardClaims* claims = Current())
        claims->Changed.Invoke();
}

#include "menus/rewards/CRewardClaims.h"
#include "account/CLocalUserInfo.h"
#include "app/IBattleHost.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/rewards/CRewardAnimationQueue.h"
#include "net/client/CHitEnd.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>

DESCRIBE(CRewardClaims, CExtendedBehaviour)
END

// One claim from its request to its answer, whichever way that ends.
struct CRewardClaims::SUnderWay {
    SUnderWay(CRewardClaims& claims, SClaim made, CHitEnd end)
        : claims(&claims), claim(std::move(made)), end(std::move(end)) {}
    bool IsMenuGone() const { return visit != Account().Visit(); }
    static void TakeBack(CRewardClaims* claims, const SName& name, bool bringsCrate, int visit);

    const int visit = Account().Visit();
    const Ref<CRewardClaims> claims;
    const SClaim claim;
    const CHitEnd end;
};

CRewardClaims* CRewardClaims::Current() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->Get<CRewardClaims>();
}

bool CRewardClaims::IsUnderWay(const SName& name) const { return std::ranges::count(underWay, name) > 0; }

bool CRewardClaims::IsCrateComing() {
    const CRewardAnimationQueue* shown = CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->RewardAnimationQueue();
    return Account().rewardsToClaim.WaitingForCrate() || (shown && shown->HoldsCrate());
}

bool CRewardClaims::MayClaim(const SName& name) const { return !isWatching && !IsUnderWay(name) && !IsCrateComing(); }

// --- Pressed ---------------------------------------------------------------------------------------------------------

void CRewardClaims::Begin(SClaim claim, Send send) {
    if (!MayClaim(claim.name))
        return;
    if (claim.ad == EAdSources::None)
        return Start(std::move(claim), send);
    IBattleHost& host = BattleHost();
    if (!host.IsRewardedReady())
        return host.ShowTooltip(CTranslation::Instance()->GetText("Dialog.AdCantBeLoaded"));
    isWatching = true;
    const EAdSources ad = claim.ad;
    const Ref<CRewardClaims> self = this;
    host.TryPlayRewarded(
        ad,
        [self, claim = std::move(claim), send = std::move(send)] {
            if (!self)
                return;
            self->isWatching = false;
            if (claim.adWatched)
                claim.adWatched();
            self->Start(claim, send);
        },
        [self] {
            if (self)
                self->isWatching = false;
        });
}

void CRewardClaims::Start(const SClaim& claim, const Send& send) {
    CLocalUserInfo& account = Account();
    if (claim.bringsCrate)
        account.SetCurrencyOutOfSync(true);
    underWay.push_back(claim.name);
    Ask(claim, send);
    if (claim.bringsCrate)
        account.rewardsToClaim.WaitForCrate(true);
    Show(claim);
    Changed.Invoke();
}

void CRewardClaims::Ask(const SClaim& claim, const Send& send) {
    const Ref<CRewardClaims> self = this;
    const int visit = Account().Visit();
    const CHitEnd end = CHitEnd::OrAgain(
        [self, claim, send, visit] {
            if (self && visit == Account().Visit())
                self->Ask(claim, send);
        },
        [self, name = claim.name, bringsCrate = claim.bringsCrate, visit] {
            SUnderWay::TakeBack(self.Get(), name, bringsCrate, visit);
        });
    send(std::make_shared<SUnderWay>(*this, claim, end), claim.bringsCrate);
}

// --- What flies ------------------------------------------------------------------------------------------------------

void CRewardClaims::FlyParts(EItemId id, int count, Transform* start) {
    CVandParticles* particles = CMainMenu::Instance()->Particles();
    CVandParticlesModule* things = particles ? (*particles)[EParticlesModuleID::Items] : nullptr;
    const auto* look = CResources::GetItemConfig<CConfigItemBase>(id);
    if (!things || !look)
        return;
    const auto& table = CConfigGameValues::items();
    const CLocalInfoItems::CLocalInfoItem* own = Account().items[id];
    const int usable =
        table.GetRemainingPartsCount(own ? own->Level : 1, table.GetRarityItem(id), own ? own->Parts : 0);
    things->SetStart(start);
    things->SetSprite(look->icon.Get(), false, false);
    things->Emit(CVandParticles::GetItemParticleAmount(std::min(count, usable)));
}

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

CTransportRewardData CRewardClaims::GainsOf(const CConfigStaticRewardsBase::CRewardConstant& pack, int times) {
    CTransportRewardData gains;
    gains.softCurrency =
        CConfigStaticBasicValues::GetBalancedSoftCurrency(Account().MaxReachedChapter(), times * pack.softCurrency);
    gains.hardCurrency = times * pack.hardCurrency;
    gains.energy = times * pack.energyBonus;
    gains.holyWater = times * pack.holyWater;
    gains.luckyWheelSpins = times * pack.luckyWheelSpins;
    gains.boosters = pack.boosters;
    for (const auto& part : pack.guarantedItems)
        gains.rewards.push_back({part.item, {.softCurrency = 0, .addedParts = part.count, .compensatedParts = 0}});
    return gains;
}

bool CRewardClaims::HasRoomFor(const std::vector<EBoosterId>& boosters) {
    const auto* own = boosters.empty() ? nullptr : Account().boosters[boosters.front()];
    if (!own || own->OwnedCount < 2)
        return true;
    BattleHost().ShowTooltip(CTranslation::Instance()->GetText("General.Boosters.CannotClaim"));
    return false;
}

SRewardStarts CRewardClaims::From(Transform* start) { return {start, start, start, start, start, start}; }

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

// --- Answered --------------------------------------------------------------------------------------------------------

// The purse's mark goes with it, once: the account may have forgotten it already.
static void ForgetCrate() {
    CLocalUserInfo& account = Account();
    if (!account.rewardsToClaim.WaitingForCrate())
        return;
    account.rewardsToClaim.WaitForCrate(false);
    account.SetCurrencyOutOfSync(false);
}

void CRewardClaims::Arrive(const SUnderWay& way, const CTransportReward* reward) {
    way.end.Came();
    const SClaim& claim = way.claim;
    CLocalUserInfo& account = Account();
    CLocalInfoRewards& rewards = account.rewardsToClaim;
    const bool isCrate = reward && IsCrate(reward->rewardVisualVisual);
    if (way.IsMenuGone()) { // a crate is shown at the next visit
        if (reward && !isCrate)
            rewards.ConfirmReward(reward->guid, ECrateType::None, "", false, false);
        return;
    }
    if (way.claims)
        way.claims->End(claim.name);
    if (isCrate) {
        if (!rewards.WaitingForCrate())
            account.SetCurrencyOutOfSync(true);
        return rewards.ApplyReward(*reward, claim.cratePlacement, claim.crateSource, true, claim.starts);
    }
    if (reward)
        rewards.ClaimReward(*reward);
    if (claim.bringsCrate && (!reward || reward->nextQueuedRewards.empty())) // else it waits behind this one
        ForgetCrate();
}

void CRewardClaims::Refuse(const SUnderWay& way, EErrorState state) {
    way.end.Came();
    CServerHits::ShowError(state);
    SUnderWay::TakeBack(way.claims.Get(), way.claim.name, way.claim.bringsCrate, way.visit);
}

void CRewardClaims::SUnderWay::TakeBack(CRewardClaims* claims, const SName& name, bool bringsCrate, int visit) {
    if (visit != Account().Visit())
        return;
    if (bringsCrate)
        ForgetCrate();
    if (claims)
        claims->End(name);
}

void CRewardClaims::End(const SName& name) {
    std::erase(underWay, name);
    Changed.Invoke();
}

/*
 * Shows the prizes of the arena league and lets the player claim the reward left from last season.
 * Set takes the server's response and ShowLastReward lays out the list, with room at the top only
 * while that reward is waiting. A claim runs through CRewardClaims; its response clears
 * lastReward, and EndLastReward then fades the item and lays out the list again. Refresh can come
 * from the claims, the account or the layout, so it has to work before the first response too.
 */
#include "menus/arena/CArenaRewardsMenu.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticRewards.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/arena/CArenaRewardItem.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/hits/CArenaRewardClaimRequest.h"
#include "net/hits/CGetArenaDataRequest.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Tweens.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CArenaRewardsMenu, CVandScrollTabContent)
    FIELDS(lastRewardItem, claimBtn, marker)
    ATTRIBUTES(NEEDED(lastRewardItem, claimBtn, marker))
    HANDLERS(button_Claim)
END

using Kind = CRewardClaims::EKind;

void CArenaRewardsMenu::Init(CVandTabsMenu* menu, int index) {
    pool = ScrollArea()->Get<CArenaRewardsPooledScrollRect>();
    CVandScrollTabContent::Init(menu, index);
    marker->Init(EMarkerStaticId::ArenaMain);
    // Comes from the account, as lastReward is still None until Set has run.
    marker->SetValue(Account().arena.RewardReady ? 1 : 0);
    lastRewardItem->OnRecycle();
    // Refresh asks whether the season claim is under way, so it must run at each change of the
    // claims to update the button.
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CArenaRewardsMenu::Refresh>(this);
    Account().OnServerRefresh += Bind<&CArenaRewardsMenu::Refresh>(this);
}

void CArenaRewardsMenu::Set(const CGetArenaDataResponse& response) {
    const auto* prizes = CConfigGameValues::arena().GetAllRewardsForLeague(response.league);
    // An unknown league leaves the list empty, but the last season's reward is still shown and can
    // be claimed.
    if (!prizes)
        Log::Error(Format("Unknown arena league {0}", static_cast<int>(response.league)), this);
    rewards = prizes ? ArenaRules::BandsOf(*prizes) : std::vector<ArenaRules::SBand>{};
    lastReward = response.lastSeasonReward;
    lastPlacement = response.playerPositionLastSeason;
    ShowLastReward();
}

float CArenaRewardsMenu::LastRewardHeight() const {
    constexpr float gap = 14;
    return lastRewardItem->CachedRectTransform()->GetRect().height + gap;
}

void CArenaRewardsMenu::ShowLastReward() {
    const bool isWaiting = lastReward != ERewardId::None;
    // A fade begun by EndLastReward may still be running when a new response arrives, and would go
    // on fading the item shown here.
    Tweens::Kill(lastRewardItem->CachedCanvasGroup());
    // An item 100 high gives a margin of 114 with its gap.
    pool->SetMargins(isWaiting ? LastRewardHeight() : 0, 24);
    pool->Init(rewards, true);
    pool->SetActive(true);
    if (isWaiting) {
        // The band begins and ends at the same placement, as the player had just one. The row
        // ignores the index.
        lastRewardItem->Set(-1, {lastReward, lastPlacement, lastPlacement, false});
        lastRewardItem->OnCollect();
    } else {
        lastRewardItem->OnRecycle();
    }
    // Comes after the pool's Init, because Refresh leaves out the marker and the rows until then.
    Refresh();
}

// Fade out the collected reward, then move the list up to its position.
void CArenaRewardsMenu::EndLastReward() {
    // lastReward must be None by now, or ShowLastReward would make room for the item again.
    Tweens::Fade(lastRewardItem->CachedCanvasGroup(), 0, 0.15f).RealTime().OnDone([this] {
        ShowLastReward();
        RectTransform& rows = *ScrollArea()->Content();
        // The scroll view moves it back from here.
        rows.SetAnchoredPosition(rows.AnchoredPosition() - Vec2{0, LastRewardHeight()});
    });
}

void CArenaRewardsMenu::Refresh() {
    const bool canClaim = lastReward != ERewardId::None && !CRewardClaims::IsUnderWay({Kind::ArenaSeason});
    CExtension::SetEnableCanvas(*claimBtn->Get<CanvasGroup>(), canClaim);
    if (!pool->Inited())
        return; // until the server responds, the marker shows what the account knows
    marker->SetValue(canClaim ? 1 : 0);
    // This item is not one of the pool's rows, so the loop below does not reach it.
    if (lastReward != ERewardId::None)
        lastRewardItem->Refresh();
    for (CArenaRewardItem* row : pool->ShownRows())
        row->Refresh();
}

void CArenaRewardsMenu::button_Claim() {
    CRewardClaims* claims = CRewardClaims::Current();
    if (!claims || lastReward == ERewardId::None)
        return;
    const auto* pack =
        dynamic_cast<const CConfigStaticRewards::CRewardConstant*>(&CConfigGameValues::rewards()[lastReward]);
    claims->Claim<CArenaRewardClaimResponse>(
        {.name = {Kind::ArenaSeason},
         .gains = pack ? CRewardClaims::GainsOf(*pack) : CTransportRewardData{},
         .starts = lastRewardItem->Starts(),
         .source = ECurrencyModificationSource::ArenaReward,
         .cratePlacement = "Arena",
         .crateSource = ECurrencyModificationSource::ArenaReward},
        [](auto answered, auto failed, bool) { Hits().ArenaRewardClaim(answered, failed); },
        [self = Ref<CArenaRewardsMenu>(this)](const CArenaRewardClaimResponse& response) {
            Account().arena.RewardReady = false;
            if (self) {
                self->lastReward = ERewardId::None;
                self->EndLastReward();
            }
            // Points into the response, so it is valid only as long as the response is.
            return &response.reward;
        });
}

/*
 * Shows the crates that can be earned after the last tier of the battle pass, one at a time, and
 * claims them. SetReward does all the drawing for one index; Init, Refresh, SetBestReward and the
 * sliding Cycle all lead to it. The crates are claimed as free tiers whose index starts at
 * CAccountRules::passTiers, so the claimed lists stay in CBattlePassMenu and this widget asks its
 * parent about them. Init must come first because SetReward reads parentMenu.
 */
#include "menus/pass/CBattlePassExtraRewards.h"
#include "account/CLocalUserInfo.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticRewards.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/pass/CBattlePassMenu.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "platform/animation/Sequence.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CBattlePassExtraRewards, CExtendedBehaviour)
    FIELDS(leftCycleButton, rightCycleButton, claimButtonCG, sliderCG, completeBattlePassCG, claimCheckmark, slider,
           sliderText, completePreviousText, currentNumber, rewardIcon, holder)
    ATTRIBUTES(NEEDED(leftCycleButton, rightCycleButton, claimButtonCG, sliderCG, completeBattlePassCG, claimCheckmark,
                      slider, sliderText, completePreviousText, currentNumber, rewardIcon, holder))
    HANDLERS(button_Next, button_Previous, button_Claim)
END

static const std::vector<ERewardId>& Crates() { return CConfigGameValues::battlePass().extraRewards; }

void CBattlePassExtraRewards::Init(CBattlePassMenu& newParentMenu) {
    parentMenu = &newParentMenu;
    SetReward(0);
}

void CBattlePassExtraRewards::SetBestReward() {
    // Stops at the first crate that isn't claimed, even if it isn't earned yet. If all are
    // claimed, best stays at the last one: with 3 crates it ends at 2.
    int best = 0;
    while (best + 1 < static_cast<int>(Crates().size()) &&
           parentMenu->IsClaimed(CAccountRules::passTiers + best, false))
        best++;
    SetReward(best);
}

void CBattlePassExtraRewards::SetReward(int index) {
    currentIndex = index;
    const int count = static_cast<int>(Crates().size()), kills = Account().battlePass.Kills;
    // Kills towards this crate alone, below 0 while the pass or an earlier crate is unfinished. If
    // a crate took 50 kills, 130 kills beyond the pass would give 130 - 2 * 50 = 30 at index 2 and
    // -20 at index 3.
    const int done = kills - CAccountRules::killsOfPass - index * CAccountRules::killsPerExtraReward;
    const bool isFull = done >= CAccountRules::killsPerExtraReward;
    const bool isClaimed = parentMenu->IsClaimed(CAccountRules::passTiers + index, false);
    currentNumber->SetText(Format("{0}/{1}", index + 1, count));
    CExtension::SetEnableCanvas(*leftCycleButton->Get<CanvasGroup>(), index > 0);
    CExtension::SetEnableCanvas(*rightCycleButton->Get<CanvasGroup>(), index + 1 < count);
    // Just one of the next four groups is enabled: not started, in progress, claimed, or ready to
    // claim.
    CExtension::SetEnableCanvas(*completeBattlePassCG, done < 0);
    CExtension::SetEnableCanvas(*sliderCG, done >= 0 && !isFull);
    CExtension::SetEnableCanvas(*claimCheckmark, isFull && isClaimed);
    CExtension::SetEnableCanvas(*claimButtonCG, isFull && !isClaimed);
    completePreviousText->SetText(
        CTranslation::Instance()->GetText(index == 0 ? "Menu.BattlePass.ExtraRewards.CompleteBattlePass"
                                                     : "Menu.BattlePass.ExtraRewards.CompletePrevious"));
    slider->SetValue(static_cast<float>(done) / CAccountRules::killsPerExtraReward);
    sliderText->SetText(Format("{0}/{1}", done, CAccountRules::killsPerExtraReward));
    const auto& crate = CConfigGameValues::rewards()[Crates()[static_cast<size_t>(index)]];
    rewardIcon->SetSprite(RewardLook::CrateIcon(crate.rewardVisual));
}

// Slides out on one side and back in from the other with the next reward.
void CBattlePassExtraRewards::Cycle(int step) {
    // A step past either end or during a slide does nothing, so two sequences can't move holder at
    // once.
    const int next = currentIndex + step;
    if (isSliding || next < 0 || next >= static_cast<int>(Crates().size()))
        return;
    isSliding = true;
    // A step forward leaves to the left at -1500 and comes back from 1500. The new reward is set
    // between the two moves, while holder is off to the side.
    const float side = step > 0 ? -1500.0f : 1500.0f;
    Sequence()
        .Append(Tweens::MoveAnchored(holder.Get(), {side, 0}, 0.3f, Axes::X).Ease(EaseKind::InCubic))
        .Call(Bind(this,
                   [this, side, next] {
                       holder->SetAnchoredPosition({-side, holder->AnchoredPosition().y});
                       SetReward(next);
                   }))
        .Append(Tweens::MoveAnchored(holder.Get(), {0, 0}, 0.3f, Axes::X).Ease(EaseKind::OutCubic))
        .Call(Bind(this, [this] { isSliding = false; }))
        .RealTime();
}

void CBattlePassExtraRewards::button_Claim() {
    CRewardClaims* claims = CRewardClaims::Current();
    // Ignored during a slide, because currentIndex changes in the middle of it.
    if (!claims || isSliding)
        return;
    // Kept by value, as currentIndex may change before the answer arrives.
    const int index = CAccountRules::passTiers + currentIndex;
    claims->Claim<CClaimBattlePassRewardResponse>(
        {.name = {CRewardClaims::EKind::FreeTier, index},
         .bringsCrate = true,
         .cratePlacement = "BattlePassExtra",
         .crateSource = ECurrencyModificationSource::BattlePassExtraCrate},
        [index](auto answered, auto failed, bool lock) {
            Hits().ClaimBattlePassReward(index, true, false, lock, answered, failed);
        },
        [menu = parentMenu, self = Ref<CBattlePassExtraRewards>(this)](const CClaimBattlePassRewardResponse& response) {
            // The parent takes in the new claims first, because SetBestReward asks it which crate
            // is still unclaimed. The quests are updated and the reward is returned even if both
            // objects are gone.
            if (menu)
                menu->RefreshRewards(response.claimedFreeIndexes, response.claimedPremiumIndexes,
                                     response.reward.reward.goldenSafeCurrency);
            if (self)
                self->SetBestReward();
            Account().quests.Update(response.modificatedQuests);
            return &response.reward;
        });
}

/*
 * Shows one tier's reward in a reusable cell and claims it. Init binds the buttons once; Set then
 * fills the cell for a tier, from the item chosen by the server or else from the configuration,
 * and Refresh derives buttons, lock and check mark from the page's state. Set leaves those parts
 * alone, so Refresh has to follow it. Claim hands the expected gains to CRewardClaims, and the
 * response's lists of claimed tiers go back to the page.
 */
#include "menus/pass/CBattlePassReward.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBattlePass.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "data/records/CConfigRarity.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/gear/CItemIcon.h"
#include "menus/pass/CBattlePassMenu.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "net/hits/CClaimBattlePassRewardRequest.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include <utility>

DESCRIBE(CBattlePassReward, CExtendedBehaviour)
    FIELDS(claimButton, doubleButton, claimWord, claimCheck, lockCG, checkmarkCG, cell, icon, light, coinIcon,
           crateInfo, amount)
    ATTRIBUTES(NEEDED(claimButton, doubleButton, claimWord, claimCheck, lockCG, checkmarkCG, cell, icon, light,
                      coinIcon, amount))
END

namespace {
using Pack = CConfigStaticRewardsBase::CRewardConstant;
void Show(Component& part, bool state) { CExtension::SetEnableCanvas(*part.Get<CanvasGroup>(), state); }
} // namespace

CBattlePassMenu& CBattlePassReward::Menu() const { return *CMainMenu::Instance()->GetMenu<CBattlePassMenu>(); }

// The listeners read index when clicked, so the cell can be given another tier without binding
// them again.
void CBattlePassReward::Init(bool premium) {
    isPremium = premium;
    CButtonDebugger::OnClickAddListener(claimButton.Get(), Bind(this, [this] { Claim(false); }));
    CButtonDebugger::OnClickAddListener(doubleButton.Get(), Bind(this, [this] { Claim(true); }));
}

RectTransform* CBattlePassReward::DoubleButtonTransform() const {
    return RectTransform::Of(&doubleButton->GetTransform());
}

// --- Appearance ------------------------------------------------------------------------------------------------------

void CBattlePassReward::Set(int newIndex) {
    // Everything from the previous tier is reset first, because the returns below can leave the
    // cell without a reward. It then stays empty, with the background of a common item, and
    // Refresh offers no claim.
    index = newIndex;
    // A slide still running would move the cell away from the middle again.
    Tweens::Kill(&cell->GetRectTransform());
    cell->GetRectTransform().SetAnchoredPosition({});
    isAside = false;
    reward = nullptr;
    itemId = EItemId::None;
    canBeDoubled = false;
    icon->GetObject().SetActive(false);
    coinIcon->GetObject().SetActive(false);
    amount->SetText("");
    cell->SetSprite(CResources::GetRarity(ERarity::Common)->inventoryItem.Get());
    // An item from the server takes precedence. It leaves reward null and canBeDoubled false, so
    // it has no double button.
    if (const STransportBattlePassReward* chosen = Menu().DynamicReward(index, isPremium))
        return ShowItem(chosen->item, chosen->count);
    const auto* pass = CConfigGameValues::battlePass().GetConfig(Menu().PassId());
    if (!pass)
        return; // already logged by the page
    // The index must be within the track's list. Only the first reward of the entry is shown.
    const auto& item = (isPremium ? pass->premiumRewards : pass->freeRewards)[static_cast<size_t>(index)];
    if (item.rewards.empty())
        return Log::Error(Format("No reward for tier {0}", index + 1), this);
    ShowReward(CConfigGameValues::rewards()[item.rewards.front()]);
    canBeDoubled = item.canBeDoubled && reward;
}

// Needs both the game's entry for the item and its resources. If one is missing, itemId stays
// None.
void CBattlePassReward::ShowItem(EItemId item, int count) {
    const auto* config = CConfigGameValues::items()[item] ? CResources::GetItemConfig<CConfigItemBase>(item) : nullptr;
    if (!config)
        return Log::Error(Format("Unknown item at index {0}", index), this);
    itemId = item;
    itemCount = count;
    icon->GetObject().SetActive(true);
    ShowIcon(*icon, *config);
    amount->SetText(Format("{0}x", count));
    cell->SetSprite(CResources::GetRarity(CConfigGameValues::items().GetRarityItem(item))->inventoryItem.Get());
}

// A currency takes precedence over guaranteed items, and the picture of a crate over that of an
// item. So a pack with a currency and items shows the amount but not the items, while a crate with
// just a guaranteed item shows the crate's icon and the item's count.
void CBattlePassReward::ShowReward(const CConfigStaticRewardsBase::CRewardDataBase& shown) {
    const auto* pack = dynamic_cast<const Pack*>(&shown);
    Sprite* crate = RewardLook::CrateIcon(shown.rewardVisual, true);
    const auto currency = pack ? RewardLook::CurrencyOf(*pack) : std::nullopt;
    if (pack && !currency && !pack->guarantedItems.empty())
        ShowItem(pack->guarantedItems.front().item, pack->guarantedItems.front().count);
    // Kept even if an item is shown, since Claim needs the whole pack for its gains.
    reward = &shown;
    if (crate) {
        icon->GetObject().SetActive(true);
        ShowSprite(*icon, crate);
    }
    if (currency) {
        coinIcon->GetObject().SetActive(true);
        RewardLook::ShowCurrency(*coinIcon, currency->currency);
        amount->SetText(GroupDigits(currency->amount));
    }
}

void CBattlePassReward::Refresh() {
    RewardLook::SetInfo(crateInfo.Get(), reward && IsCrate(reward->rewardVisual) ? reward->rewardId : ERewardId::None);
    const bool isClaimed = Menu().IsClaimed(index, isPremium), isReached = Menu().IsReached(index);
    // A premium reward needs both the tier and the pass, a free one just the tier.
    const bool isLocked = !isReached || (isPremium && !Account().battlePass.PremiumEnabled());
    const bool canClaim = !isClaimed && !isLocked && (reward || itemId != EItemId::None);
    Show(*claimButton, canClaim);
    Show(*doubleButton, canClaim && canBeDoubled);
    // A claimed reward shows its check mark and no lock, even if its tier counts as locked at the
    // moment.
    CExtension::SetEnableCanvas(*lockCG, isLocked && !isClaimed);
    CExtension::SetEnableCanvas(*checkmarkCG, isClaimed);
    light->SetEnabled(canClaim);
    MoveCell(canClaim);
    // The claim button shrinks beside the double button.
    claimButton->Get<Image>()->GetRectTransform().SetLength(Axis::X, canBeDoubled ? 136.0f : 240.0f);
    claimWord->SetActive(!canBeDoubled);
    claimCheck->SetActive(canBeDoubled);
}

// Moves the icon aside to make room for the buttons. When they disappear, it slides back to the middle.
void CBattlePassReward::MoveCell(bool aside) {
    // Without a change nothing happens, so repeated refreshes don't restart a slide.
    if (std::exchange(isAside, aside) == aside)
        return;
    constexpr float slideTime = 0.15f;
    RectTransform& moved = cell->GetRectTransform();
    Tweens::Kill(&moved);
    if (aside)
        moved.SetAnchoredPosition({-130, 0});
    else
        Tweens::MoveAnchored(&moved, {}, slideTime).RealTime();
}

// --- Claiming --------------------------------------------------------------------------------------------------------

void CBattlePassReward::Claim(bool isDouble) {
    using enum ECurrencyModificationSource;
    CRewardClaims* claims = CRewardClaims::Current();
    if (!claims)
        return;
    // The cast gives null if reward is null, so an item chosen by the server takes the second
    // branch below.
    const auto* pack = dynamic_cast<const Pack*>(reward);
    CRewardClaims::SClaim claim{
        .name = {isPremium ? CRewardClaims::EKind::PremiumTier : CRewardClaims::EKind::FreeTier, index},
        .starts = CRewardClaims::From(&cell->GetTransform()),
        .source = BattlePassCurrencyReward,
        .bringsCrate = reward && IsCrate(reward->rewardVisual),
        .cratePlacement = "BattlePass",
        .crateSource = BattlePassCrateReward,
        .ad = isDouble ? EAdSources::BattlePassDoubleReward : EAdSources::None};
    if (pack)
        claim.gains = CRewardClaims::GainsOf(*pack, isDouble ? 2 : 1);
    else if (itemId != EItemId::None)
        claim.gains.rewards = {{itemId, {.softCurrency = 0, .addedParts = itemCount, .compensatedParts = 0}}};
    // The answer can come after the cell has been given another tier. So the request captures
    // copies of the index and flags, and the handler holds references to the menu and the start
    // transform instead of this.
    claims->Claim<CClaimBattlePassRewardResponse>(
        std::move(claim),
        [index = index, isFree = !isPremium, isDouble](auto answered, auto failed, bool lock) {
            Hits().ClaimBattlePassReward(index, isFree, isDouble, lock, answered, failed);
        },
        [menu = Ref<CBattlePassMenu>(&Menu()),
         start = Ref<Transform>(&cell->GetTransform())](const CClaimBattlePassRewardResponse& response) {
            if (menu)
                menu->RefreshRewards(response.claimedFreeIndexes, response.claimedPremiumIndexes,
                                     response.reward.reward.goldenSafeCurrency);
            Account().quests.Update(response.modificatedQuests);
            // Parts are taken here only if the reward isn't a crate.
            if (!IsCrate(response.reward.rewardVisualVisual))
                CRewardClaims::TakeParts(response.reward.reward.rewards, BattlePassCrateCompensation, start.Get());
            return &response.reward;
        });
}

/*
 * Draws one step of the journey and reports presses on it to the menu. Init must come first, as it
 * sets the index by which Set looks up the step and compares it with NextStep(). Set can be
 * repeated at will: it derives the whole look from the current progress and keeps no state of its
 * own.
 */
#include "menus/daily/CTreasureMapReward.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/daily/CJourneyToTreasureMenu.h"
#include "menus/rewards/RewardLook.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CTreasureMapReward, CExtendedBehaviour)
    FIELDS(priceAd, priceFree, claimedOverlay, current, path, marker, tweener, amountText, rewardMultiImage, crateImage,
           crateInfo)
    ATTRIBUTES(
        NEEDED(priceAd, priceFree, claimedOverlay, current, marker, tweener, amountText, rewardMultiImage, crateImage))
END

void CTreasureMapReward::Init(int newIndex, CJourneyToTreasureMenu& newParentMenu) {
    index = newIndex;
    parentMenu = &newParentMenu;
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind(this, [this] { parentMenu->OnClickReward(index); }));
    marker->Init();
}

void CTreasureMapReward::Set() {
    const auto& step = CJourneyToTreasureMenu::StepAt(index);
    const int next = CJourneyToTreasureMenu::NextStep();
    // Follows NextStep(), so a step whose claim is pending already looks claimed.
    const bool isClaimed = index < next, isNext = index == next;
    CExtension::SetEnableCanvas(*priceAd, !step.IsFree && !isClaimed);
    CExtension::SetEnableCanvas(*priceFree, step.IsFree && !isClaimed);
    CExtension::SetEnableCanvas(*claimedOverlay, isClaimed);
    // Not every step needs a path. It fades once the step is claimed.
    if (path)
        path->SetAlpha(isClaimed ? 0.45f : 1);
    CExtension::SetEnableCanvas(*current, isNext);
    // Only a free step is announced; one that costs an ad gets the glow and the animation but no
    // marker.
    marker->SetValue(isNext && step.IsFree ? 1 : 0);
    tweener->SetTweening(isNext);
    SetReward(CConfigGameValues::rewards()[step.RewardId], isClaimed);
}

void CTreasureMapReward::SetReward(const CConfigStaticRewardsBase::CRewardDataBase& reward, bool isClaimed) {
    Sprite* crate = RewardLook::CrateIcon(reward.rewardVisual);
    const auto* pack = dynamic_cast<const CConfigStaticRewardsBase::CRewardConstant*>(&reward);
    // Stays empty for a reward that isn't constant, which hides the currency icon and the amount
    // below.
    const auto currency = pack ? RewardLook::CurrencyOf(*pack) : std::nullopt;
    crateImage->GetObject().SetActive(crate != nullptr);
    if (crate)
        crateImage->SetSprite(crate);
    rewardMultiImage->GetObject().SetActive(currency.has_value());
    if (currency)
        RewardLook::ShowCurrency(*rewardMultiImage, currency->currency);
    RewardLook::SetInfo(crateInfo.Get(), crate ? reward.rewardId : ERewardId::None);
    // A claimed step keeps its icon but loses the amount.
    amountText->SetText(currency && !isClaimed ? Format("{0}x", GroupDigits(currency->amount)) : "");
}

RectTransform& CTreasureMapReward::ParticleStart() const {
    // Relies on SetReward having switched the crate image on or off. If both images are shown, the
    // crate wins.
    return (crateImage->GetObject().IsActive() ? crateImage : rewardMultiImage)->GetRectTransform();
}

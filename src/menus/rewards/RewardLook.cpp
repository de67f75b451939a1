/*
 * Turns rewards into what a page displays: amounts of currencies, counts of parts, sprites and the
 * crate's info button. It keeps no state and reads the configuration at each call. Packs are first
 * converted by CRewardClaims::GainsOf, so a page shows the same amounts that a claim made with
 * GainsOf will fly.
 */
#include "menus/rewards/RewardLook.h"
#include "account/AccountChecks.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/records/CConfigCrate.h"
#include "data/records/CConfigCurrency.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/records/CTransportRewardData.h"
#include "net/records/Currencies.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Image.h"

std::string RewardLook::SAmount::Text() const { return GroupDigits(amount) + (IsInStatusBar(currency) ? "" : "x"); }

// Follows the order of the Currencies table, which therefore also decides what CurrencyOf returns
// as the first. Amounts of zero are left out: 500 silver and 0 gold give one entry.
std::vector<RewardLook::SAmount> RewardLook::CurrenciesOf(const CTransportRewardData& reward) {
    std::vector<SAmount> amounts;
    for (const SCurrency& one : Currencies())
        if (reward.*one.reward > 0)
            amounts.push_back({one.id, reward.*one.reward});
    return amounts;
}

std::vector<RewardLook::SAmount> RewardLook::CurrenciesOf(const CConfigStaticRewardsBase::CRewardConstant& pack) {
    return CurrenciesOf(CRewardClaims::GainsOf(pack));
}

std::optional<RewardLook::SAmount> RewardLook::CurrencyOf(const CConfigStaticRewardsBase::CRewardConstant& pack) {
    const std::vector<SAmount> amounts = CurrenciesOf(pack);
    return amounts.empty() ? std::nullopt : std::optional(amounts.front());
}

// 3 added and 2 compensated parts give 3; 0 added and 5 compensated give 5. The two are not
// summed.
int RewardLook::PartsIn(const STransportItemReward& item) {
    return item.addedParts > 0 ? item.addedParts : item.compensatedParts;
}

// Sets the tint along with the sprite, so that an image reused for another currency doesn't keep
// the former colour.
void RewardLook::ShowCurrency(Image& image, ECurrencyType currency) {
    const CConfigCurrency& look = *CResources::GetCurrency(currency);
    image.SetSprite(look.Icon.Get());
    image.SetColor(look.Tint);
}

// None is answered here and isn't looked up in the rewards table.
ERewardVisualId RewardLook::VisualOf(ERewardId reward) {
    return reward == ERewardId::None ? ERewardVisualId::None : CConfigGameValues::rewards()[reward].rewardVisual;
}

// Null has two causes: the visual doesn't stand for a crate, or its crate type has no
// configuration.
Sprite* RewardLook::CrateIcon(ERewardVisualId visual, bool isSmall) {
    const ECrateType type = VisualToCrate(visual);
    const CConfigCrate* crate = type == ECrateType::None ? nullptr : CResources::GetCrateConfig(type);
    if (!crate)
        return nullptr;
    return isSmall ? crate->graphics2DSmall.Get() : crate->graphics2D.Get();
}

void RewardLook::SetInfo(CCrateInfoButton* button, ERewardId crate) {
    if (!button)
        return;
    // Written even for None, so that a reused button doesn't hold on to an earlier crate.
    button->reward = crate;
    button->SetVisible(crate != ERewardId::None);
}

#include "menus/rewards/RewardLook.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/records/CConfigCrate.h"
#include "engine/texts/CTranslation.h"
#include "menus/crates/CCrateInfoButton.h"

std::vector<RewardLook::SAmount> RewardLook::CurrenciesOf(const CConfigStaticRewardsBase::CRewardConstant& pack) {
    const int silver =
        CConfigStaticBasicValues::GetBalancedSoftCurrency(Account().MaxReachedChapter(), pack.softCurrency);
    std::vector<SAmount> amounts = {
        {0, pack.hardCurrency}, {1, silver}, {2, pack.holyWater}, {3, pack.luckyWheelSpins}, {4, pack.energyBonus}};
    std::erase_if(amounts, [](const SAmount& one) { return one.amount <= 0; });
    return amounts;
}

std::optional<RewardLook::SAmount> RewardLook::CurrencyOf(const CConfigStaticRewardsBase::CRewardConstant& pack) {
    const std::vector<SAmount> amounts = CurrenciesOf(pack);
    return amounts.empty() ? std::nullopt : std::optional(amounts.front());
}

Sprite* RewardLook::CrateOf(ERewardVisualId visual, bool isSmall) {
    const ECrateType type = VisualToCrate(visual);
    const CConfigCrate* crate = type == ECrateType::None ? nullptr : CResources::GetCrateConfig(type);
    if (!crate)
        return nullptr;
    return isSmall ? crate->graphics2DSmall.Get() : crate->graphics2D.Get();
}

std::string RewardLook::CrateName(ERewardVisualId visual) {
    return CTranslation::Instance()->GetText("Menu.Chest.Name." +
                                             std::to_string(static_cast<int>(VisualToCrate(visual))));
}

void RewardLook::SetInfo(CCrateInfoButton* button, ERewardId crate) {
    if (!button)
        return;
    button->reward = crate;
    button->SetVisible(crate != ERewardId::None);
}

#include "menus/rewards/RewardLook.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/records/CConfigCrate.h"
#include "engine/texts/CTranslation.h"

std::optional<RewardLook::SAmount> RewardLook::CurrencyOf(const CConfigStaticRewardsBase::CRewardConstant& pack) {
    const int silver =
        CConfigStaticBasicValues::GetBalancedSoftCurrency(Account().MaxReachedChapter(), pack.softCurrency);
    const int amounts[] = {pack.hardCurrency, silver, pack.holyWater, pack.luckyWheelSpins, pack.energyBonus};
    for (int i = 0; i < static_cast<int>(std::size(amounts)); i++)
        if (amounts[i] > 0)
            return SAmount{i, amounts[i]};
    return {};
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

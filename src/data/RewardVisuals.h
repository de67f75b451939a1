/*
 * Links the visuals of rewards to the crates in menus. One switch holds the whole mapping, and the
 * other two functions build on it: IsCrate compares its result with None, and VisualToTitle uses
 * it to choose the text.
 */
#pragma once
#include "data/ids/ECrateType.h"
#include "data/ids/ERewardVisualId.h"
#include <string>

// The crate that a reward is shown in; None: it is shown without one.
constexpr ECrateType VisualToCrate(ERewardVisualId visual) {
    // A new crate visual needs its own case. Without one it falls through to None, so IsCrate is
    // false for it and VisualToTitle throws.
    switch (visual) {
    case ERewardVisualId::LootCrateSmall:
        return ECrateType::LootSmall;
    case ERewardVisualId::LootCrateMedium:
        return ECrateType::LootMedium;
    case ERewardVisualId::LootCrateBig:
        return ECrateType::LootBig;
    case ERewardVisualId::SupplyCrateSmall:
        return ECrateType::SupplySmall;
    case ERewardVisualId::SupplyCrateMedium:
        return ECrateType::SupplyMedium;
    case ERewardVisualId::SupplyCrateBig:
        return ECrateType::SupplyBig;
    case ERewardVisualId::FreeCrate:
        return ECrateType::Free;
    case ERewardVisualId::CrateForAd:
        return ECrateType::ForAd;
    case ERewardVisualId::ChurchCrate:
        return ECrateType::Church;
    case ERewardVisualId::VaticanCrate:
        return ECrateType::Vatican;
    case ERewardVisualId::AngelCrate:
        return ECrateType::Angel;
    case ERewardVisualId::WeaponCrateSmall:
        return ECrateType::WeaponSmall;
    case ERewardVisualId::WeaponCrateMedium:
        return ECrateType::WeaponMedium;
    default:
        return ECrateType::None;
    }
}

constexpr bool IsCrate(ERewardVisualId visual) { return VisualToCrate(visual) != ECrateType::None; }

std::string VisualToTitle(ERewardVisualId visual); // throws if it isn't a crate

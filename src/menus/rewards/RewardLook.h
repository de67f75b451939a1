#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include <optional>
#include <string>

class Sprite;

// How the pages show what a reward holds.
namespace RewardLook {
struct SAmount {
    int picture; // 0 gold, 1 silver, 2 holy water, 3 wheel spins, 4 energy
    int amount;
};
// The first currency in it. Silver grows with the chapters.
std::optional<SAmount> CurrencyOf(const CConfigStaticRewardsBase::CRewardConstant& pack);
Sprite* CrateOf(ERewardVisualId visual, bool isSmall); // null: no crate
std::string CrateName(ERewardVisualId visual);
} // namespace RewardLook

#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include <optional>
#include <string>

class CCrateInfoButton;
class Sprite;

// How the pages show what a reward holds.
namespace RewardLook {
struct SAmount {
    int picture; // 0 gold, 1 silver, 2 holy water, 3 wheel spins, 4 energy
    int amount;
};
// All currencies in it, in the order of their pictures. Silver grows with the chapters.
std::vector<SAmount> CurrenciesOf(const CConfigStaticRewardsBase::CRewardConstant& pack);
// The first of them.
std::optional<SAmount> CurrencyOf(const CConfigStaticRewardsBase::CRewardConstant& pack);
Sprite* CrateOf(ERewardVisualId visual, bool isSmall); // null: no crate
// Explains this crate; None: there is nothing to explain. The button may be missing.
void SetInfo(CCrateInfoButton* button, ERewardId crate);
std::string CrateName(ERewardVisualId visual);
} // namespace RewardLook

#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include <optional>
#include <string>

class CCrateInfoButton;
class Image;
class Sprite;
struct CTransportRewardData;
struct STransportItemReward;
enum class ECurrencyType : int32_t;

// How the pages show what a reward holds.
namespace RewardLook {
struct SAmount {
    ECurrencyType currency;
    int amount;
    std::string Text() const; // "20x" of what is no coin
};
// All currencies in it. The silver of a pack grows with the chapters.
std::vector<SAmount> CurrenciesOf(const CTransportRewardData& reward);
std::vector<SAmount> CurrenciesOf(const CConfigStaticRewardsBase::CRewardConstant& pack);
std::optional<SAmount> CurrencyOf(const CConfigStaticRewardsBase::CRewardConstant& pack); // the first of them
int PartsIn(const STransportItemReward& thing); // those that became silver, if it brought no other
void ShowCurrency(Image& image, ECurrencyType currency);
Sprite* CrateOf(ERewardVisualId visual, bool isSmall); // null: no crate
// Explains this crate; None: there is nothing to explain. The button may be missing.
void SetInfo(CCrateInfoButton* button, ERewardId crate);
std::string CrateName(ERewardVisualId visual);
} // namespace RewardLook

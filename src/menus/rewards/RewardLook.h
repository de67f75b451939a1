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
    std::string Text() const; // "20"; "20x" if the status bar doesn't show the currency
};
// All currencies in it. The silver of a pack grows with the chapters.
std::vector<SAmount> CurrenciesOf(const CTransportRewardData& reward);
std::vector<SAmount> CurrenciesOf(const CConfigStaticRewardsBase::CRewardConstant& pack);
std::optional<SAmount> CurrencyOf(const CConfigStaticRewardsBase::CRewardConstant& pack); // the first of them
int PartsIn(const STransportItemReward& item); // the parts that became silver, if none were added
void ShowCurrency(Image& image, ECurrencyType currency);
ERewardVisualId VisualOf(ERewardId reward);
Sprite* CrateIcon(ERewardVisualId visual, bool isSmall = false); // null: no crate. Its name: VisualToTitle
// None hides the button, which may be null.
void SetInfo(CCrateInfoButton* button, ERewardId crate);
} // namespace RewardLook

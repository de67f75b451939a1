#pragma once
#include "app/IMainMenu.h"
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/scene/Transform.h"

class CCrateInfoButton;
class CanvasGroup;
class Image;
class Sprite;
class Text;

// A daily reward, or one for the time spent in the game today.
class CDailyRewardButton final : public CExtendedBehaviour {
    DESCRIBED(CDailyRewardButton)

public:
    INNER_ENUM(EClaimState, int32_t, CannotClaim = 0, CanClaim = 1, Claimed = 2)
    struct SDailyRewardVisual {
        DESCRIBED(SDailyRewardVisual)
        Ref<Image> Icon;
        Ref<Text> Description;
        Ref<CCrateInfoButton> crateInfoButton{};
    };

    // A press runs newClaimAction if the reward can be claimed, otherwise it explains why not.
    void Init(int newIndex, std::function<void(CDailyRewardButton&)> newClaimAction, bool newIsEntry);
    void SetAppearance();
    void SetClaimState(EClaimState state);
    const std::vector<ERewardId>& Rewards() const;
    const SRewardStarts& Starts() const { return starts; }
    int Index() const { return index; }

private:
    void OnClick();
    void Show(size_t display, Sprite* icon, const std::string& description);
    void Show(const CConfigStaticRewardsBase::CRewardDataBase& reward, size_t& display);

    // authored
    Ref<CanvasGroup> claimedOverlayCG, shine;
    std::vector<SDailyRewardVisual> rewardDisplays;
    Ref<Text> Title;
    Ref<Sprite> goldIcon, silverIcon;

    SRewardStarts starts;
    int index = 0;
    bool isEntry = false;
    EClaimState claimState = EClaimState::CannotClaim;
    std::function<void(CDailyRewardButton&)> claimAction;
};

#pragma once
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/GoldSale.h"
#include "services/ECoachRewardType.h"
#include "services/ECoachSource.h"

class Animator;
class Button;
class CUiSwitchableButton;
class Image;
class Sprite;
class Text;

// The coach improves one stat for the rest of the run, for gold or sometimes for an ad.
class CUiMenuIngameCoach final : public CMenuIngameBase {
    DESCRIBED(CUiMenuIngameCoach)

public:
    struct CCoachRewardIcon {
        DESCRIBED(CCoachRewardIcon)
        ECoachRewardType id = ECoachRewardType::None;
        Ref<Sprite> icon;
    };

    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void InitOpening(ECoachRewardType newReward, std::function<void()> dismiss);
    EMenuResult CanCloseByEscape() override;
    void button_Close();
    void button_PlayAd();

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

private:
    void OnCoachAbilityBought();
    void AddBonus(ECoachSource source);

    // authored
    std::vector<CCoachRewardIcon> rewardIcons;
    Ref<Text> rewardText;
    Ref<Image> rewardsIcon;
    Ref<Animator> idleLoopAnim;
    std::vector<Ref<Button>> buttons; // disabled while the shop is open
    Ref<SceneObject> rewardedAdButton;
    Ref<Text> buyForCurrencyText;
    Ref<CUiSwitchableButton> buyForCurrencyButton;

    ECoachRewardType reward = ECoachRewardType::None;
    AdOffer training; // also decided by a purchase
    GoldSale sale;
};

#pragma once
#include "engine/CExtendedBehaviour.h"

class CBattlePassMenu;
class Image;
class RectTransform;
class Slider;
class Text;

// The extra crates after the last tier. Shows one at a time.
class CBattlePassExtraRewards final : public CExtendedBehaviour {
    DESCRIBED(CBattlePassExtraRewards)

public:
    void Init(CBattlePassMenu& newParentMenu);
    void Refresh() { SetReward(currentIndex); }
    void SetBestReward(); // the first unclaimed one
    void button_Next() { Cycle(1); }
    void button_Previous() { Cycle(-1); }
    void button_Claim();

private:
    void SetReward(int index);
    void Cycle(int step);

    // authored
    Ref<Button> leftCycleButton, rightCycleButton;
    Ref<CanvasGroup> claimButtonCG, sliderCG, completeBattlePassCG, claimCheckmark;
    Ref<Slider> slider;
    Ref<Text> sliderText, completePreviousText, currentNumber;
    Ref<Image> rewardIcon;
    Ref<RectTransform> holder; // moves when the reward changes

    Ref<CBattlePassMenu> parentMenu;
    int currentIndex = 0;
    bool isSliding = false;
};

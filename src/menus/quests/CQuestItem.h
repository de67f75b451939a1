#pragma once
#include "menus/quests/CQuestsSubmenu.h"
#include "ui/screens/CScrollRow.h"

class CCrateInfoButton;
class Image;
class Slider;
struct CQuestBase;

// A quest with its progress and reward.
class CQuestItem final : public CScrollRow<CQuestsSubmenu::CQuestData> {
    DESCRIBED(CQuestItem)

public:
    void Init() override;
    void Set(int newIndex, const CQuestsSubmenu::CQuestData& data) override;
    void OnModify() { Set(index, questData); }

    const std::string& Guid() const { return questData.Guid; }
    bool IsComplete() const { return questData.IsComplete(); }
    bool CanClaim() const { return questData.CanClaim(); }
    bool CanBeDoubled() const; // by watching an ad; only daily quests that pay currency
    void Claim(bool isDouble);
    void GoTo(); // leads the player to the menu where he can complete it
    RectTransform* ClaimButtonTransform() const;
    RectTransform* ClaimDoubleButtonTransform() const;
    RectTransform* GoToButtonTransform() const;

private:
    void SetReward();
    void SetSlider();
    void ShowButtons();
    void Show2xButton(bool state);

    // authored
    Ref<Text> title, currencyRewardText, crateChapterVariant, sliderText;
    Ref<Slider> slider;
    Ref<Image> background, progressFill;
    Color fillUnreached, fillReached, fillClaimed;
    Ref<Image> rewardIcon; // for a crate or a booster
    Ref<Image> coinIcon;
    Ref<CCrateInfoButton> crateInfoButton;
    Ref<Button> claimButton;
    Ref<Button> claimDoubleButton; // optional
    Ref<Button> goToButton;        // optional; replaced by the claim button when it is complete
    Ref<CanvasGroup> checkmark;
    bool isMain = false; // the quest to complete all others
    Color unclaimedTint, claimedTint;

    CQuestsSubmenu::CQuestData questData;
    int index = 0;
    const CQuestBase* configQuest = nullptr;
    bool doubleButtonActive = false;
};

#pragma once
#include "menus/quests/CQuestsSubmenu.h"
#include "ui/screens/CScrollRow.h"

class CCrateInfoButton;
class Image;
class Slider;
struct CQuestBase;

// A quest: what to do, how far it is, and what one gets for it.
class CQuestItem final : public CScrollRow<CQuestsSubmenu::CQuestData> {
    DESCRIBED(CQuestItem)

public:
    void Init() override;
    void Set(int newIndex, const CQuestsSubmenu::CQuestData& data) override;
    void OnModify() { Set(index, questData); }

    const std::string& Guid() const { return questData.Guid; }
    bool IsComplete() const { return questData.IsComplete(); }
    bool CanClaim() const { return questData.CanClaim(); }
    bool CanBeDoubled() const; // for an ad: what a day's quest gives in coins
    void Claim(bool isDouble);
    void GoTo(); // where it can be done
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
    Ref<Image> pictureIcon; // of a crate or a book
    Ref<Image> coinIcon;
    Ref<CCrateInfoButton> crateInfoButton;
    Ref<Button> claimButton, claimDoubleButton;
    Ref<Button> goToButton; // in the claim's place until it is done
    Ref<CanvasGroup> checkmark;
    bool isMain = false; // the quest that counts the others
    Color unclaimedTint, claimedTint;

    CQuestsSubmenu::CQuestData questData;
    int index = 0;
    const CQuestBase* configQuest = nullptr;
    bool doubleButtonActive = false;
};

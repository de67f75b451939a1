#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CExtendedBehaviour.h"

class CBattlePassMenu;
class CCrateInfoButton;
class Image;
class Text;
enum class EItemId : int32_t;

// The reward of a tier on the free or the premium track: a crate, a currency or parts of an item.
class CBattlePassReward final : public CExtendedBehaviour {
    DESCRIBED(CBattlePassReward)

public:
    void Init(bool premium);
    void Set(int newIndex);
    void Refresh(); // after a change of the claimed rewards or the tier
    RectTransform* DoubleButtonTransform() const;

private:
    CBattlePassMenu& Menu() const;
    void ShowItem(EItemId item, int count);
    void ShowReward(const CConfigStaticRewardsBase::CRewardDataBase& reward);
    void MoveCell(bool aside);
    void Claim(bool isDouble);

    // authored
    Ref<Button> claimButton, doubleButton;
    Ref<SceneObject> claimWord, claimCheck; // the check mark replaces the text if there is a double button
    Ref<CanvasGroup> lockCG, checkmarkCG;
    Ref<Image> cell, icon, light;
    Ref<Image> coinIcon;
    Ref<CCrateInfoButton> crateInfo;
    Ref<Text> amount;

    int index = 0;
    bool isPremium = false;
    bool canBeDoubled = false;
    bool isAside = false; // the icon, to make room for the buttons
    // Null if the server has chosen an item, or if there is no reward.
    const CConfigStaticRewardsBase::CRewardDataBase* reward = nullptr;
    EItemId itemId = {};
    int itemCount = 0;
};

#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CExtendedBehaviour.h"

class CBattlePassMenu;
class CCrateInfoButton;
class Image;
class Text;
enum class EItemId : int32_t;

// What a tier gives on one of the two tracks: a crate, a currency or parts of a thing.
class CBattlePassReward final : public CExtendedBehaviour {
    DESCRIBED(CBattlePassReward)

public:
    void Init(bool premium);
    void Set(int newIndex);
    void Refresh(); // whether it can be taken
    RectTransform* DoubleButtonTransform() const;

private:
    CBattlePassMenu& Menu() const;
    void ShowItem(EItemId item, int count);
    void ShowReward(const CConfigStaticRewardsBase::CRewardDataBase& reward);
    void Claim(bool isDouble);

    // authored
    Ref<Button> claimButton, doubleButton;
    Ref<SceneObject> claimWord, claimCheck; // beside the doubled one there is only room for a sign
    Ref<CanvasGroup> lockCG, checkmarkCG;
    Ref<Image> cell, icon, light;
    Ref<Image> coinIcon;
    Ref<CCrateInfoButton> crateInfo;
    Ref<Text> amount;

    int index = 0;
    bool isPremium = false;
    bool canBeDoubled = false;
    const CConfigStaticRewardsBase::CRewardDataBase* reward = nullptr; // null: what the server has chosen, or nothing
    EItemId itemId = {};
    int itemCount = 0;
};

#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include "engine/CExtendedBehaviour.h"

class CJourneyToTreasureMenu;
class CMenuSourceMarker;
class CCrateInfoButton;
class CTweener;
class CanvasGroup;
class Image;
class RectTransform;
class Text;

// One step of the journey. The last one is the treasure.
class CTreasureMapReward final : public CExtendedBehaviour {
    DESCRIBED(CTreasureMapReward)

public:
    void Init(int newIndex, CJourneyToTreasureMenu& newParentMenu);
    void Set();
    RectTransform& ParticleStart() const; // position of the reward's icon

private:
    void SetReward(const CConfigStaticRewardsBase::CRewardDataBase& reward, bool isClaimed);

    // authored
    Ref<CanvasGroup> priceAd, priceFree, claimedOverlay;
    Ref<CanvasGroup> current; // glow of the next step
    Ref<CanvasGroup> path;    // to the next step
    Ref<CMenuSourceMarker> marker;
    Ref<CTweener> tweener;
    Ref<Text> amountText;
    Ref<Image> rewardMultiImage;
    Ref<Image> crateImage;
    Ref<CCrateInfoButton> crateInfo; // only on the treasure

    int index = 0;
    Ref<CJourneyToTreasureMenu> parentMenu;
};

#pragma once
#include "menus/main/CMenuMainBase.h"
#include "menus/rewards/CRewardAnimationQueue.h"

class Button;
class CanvasGroup;
class CCrateRecapitulationItem;
class CCrateRewardForAd;
class Image;
class RectTransform;
class Text;

// Everything that a crate gave, in one picture; a tap anywhere goes on.
class CCrateRecapitulationMenu final : public CMenuMainBase<EMenuMain::CrateRecapitulation> {
    DESCRIBED(CCrateRecapitulationMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    // The items in the order in which they came out.
    void Set(const CRewardAnimationQueue::CChestRewardAnimation& crate, const std::vector<CTransportRewardItem>& items);
    void Finish();
    bool IsFinished() const { return !IsActive(); } // also when somebody else closed it
    // Whether the extra thing was taken. It forgets that when it is asked.
    bool ConfirmBonus();
    bool BonusClaimed() const;

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

private:
    Transform& NewRow();
    CCrateRecapitulationItem& AddCell(const Ref<SceneObject>& sample, int width);
    void ShowSafe(int gold);
    void Fit();
    Routine PopCells();

    // authored
    Ref<SceneObject> recapitulationItem, longRecapitulationItem, recapItemsRow;
    Ref<RectTransform> itemContainer;
    Ref<Image> crateIcon;
    Ref<CanvasGroup> goldenSafeCG, safeOnlyWithBattlePassCG;
    Ref<Text> goldenSafeGold;
    Ref<CCrateRewardForAd> rewardForAd;

    Ref<Button> mainButton;
    Ref<Transform> row; // the last one
    int usedWidth = 0;  // of it
    std::vector<Ref<CCrateRecapitulationItem>> cells;
};

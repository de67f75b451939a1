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

// Summary of everything that a crate contained. A tap anywhere closes it.
class CCrateRecapitulationMenu final : public CMenuMainBase<EMenuMain::CrateRecapitulation> {
    DESCRIBED(CCrateRecapitulationMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    // items: in the order in which they were shown
    void Set(const CRewardAnimationQueue::CChestRewardAnimation& crate, const std::vector<CTransportRewardItem>& items);
    void Finish();
    bool IsFinished() const { return !IsActive(); } // also if something else has closed it
    // True if the bonus item was claimed. Resets it.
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
    Ref<Transform> row; // the last row
    int usedWidth = 0;  // columns used in it
    std::vector<Ref<CCrateRecapitulationItem>> cells;
};

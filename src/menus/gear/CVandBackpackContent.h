#pragma once
#include "data/ids/EItemType.h"
#include "ui/screens/CVandTabContent.h"

class CInventoryMenu;
class CTutorialMenuStep;

// One tab of the backpack. The page grows with its height.
class CVandBackpackContent : public CVandTabContent {
    DESCRIBED(CVandBackpackContent)

public:
    void Open() override;
    // The tabs lie on a scrolling page, so they don't slide.
    void AnimateUpwardClose(std::function<void()> onFinish) override { onFinish(); }
    void AnimateDownwardClose(std::function<void()> onFinish) override { onFinish(); }
    void AnimateUpwardOpen() override {}
    void AnimateDownwardOpen() override {}

    void Refresh(); // after its items were added, removed or reordered
    virtual Transform& ContainerOf(EItemType) const { return GetTransform(); }

protected:
    virtual bool IsEmpty() const;

private:
    void FixBottomOffset();
    void PointAtFirst(); // lets the tutorial point at the first item

    // authored
    float defaultHeight = 0; // height that the page reserves in any case
    Ref<CTutorialMenuStep> tutorialStep;
    Ref<SceneObject> emptyHint; // tells where to get items

    Ref<CInventoryMenu> inventoryMenu;
};

// All items except weapons and armour, in three groups.
class CVandBackpackOtherContent final : public CVandBackpackContent {
    DESCRIBED(CVandBackpackOtherContent)

public:
    Transform& ContainerOf(EItemType type) const override;
    void FixLayout(); // hides empty groups

protected:
    bool IsEmpty() const override;

private:
    // authored
    Ref<Transform> attachmentContainer, minionContainer, superItemContainer;
};

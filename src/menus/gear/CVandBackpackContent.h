#pragma once
#include "data/ids/EItemType.h"
#include "ui/screens/CVandTabContent.h"

class CInventoryMenu;
class CTutorialMenuStep;

// One kind of things in the backpack. The page grows with it.
class CVandBackpackContent : public CVandTabContent {
    DESCRIBED(CVandBackpackContent)

public:
    void Open() override;
    // They lie below each other on a page that scrolls: nothing moves sideways.
    void AnimateUpwardClose(std::function<void()> onFinish) override { onFinish(); }
    void AnimateDownwardClose(std::function<void()> onFinish) override { onFinish(); }
    void AnimateUpwardOpen() override {}
    void AnimateDownwardOpen() override {}

    void Refresh(); // after its things came, went or changed places
    virtual Transform& ContainerOf(EItemType) const { return GetTransform(); }

protected:
    virtual bool IsEmpty() const;

private:
    void FixBottomOffset();
    void PointAtFirst(); // the lesson shows the way to it

    // authored
    float defaultHeight = 0; // for which the page leaves room anyway
    Ref<CTutorialMenuStep> tutorialStep;
    Ref<SceneObject> emptyHint; // says where more comes from

    Ref<CInventoryMenu> inventoryMenu;
};

// What is neither weapon nor armour, in three groups.
class CVandBackpackOtherContent final : public CVandBackpackContent {
    DESCRIBED(CVandBackpackOtherContent)

public:
    Transform& ContainerOf(EItemType type) const override;
    void FixLayout(); // groups without things are left out

protected:
    bool IsEmpty() const override;

private:
    // authored
    Ref<Transform> attachmentContainer, minionContainer, superItemContainer;
};

/*
 * Keeps a backpack tab's page offset, empty hint and tutorial pointer in step with its items. Open
 * and Refresh both end up in FixBottomOffset, which measures the tab and tells the inventory menu
 * how much extra room it needs. The variant with three groups overrides where items go and what
 * counts as empty, and its FixLayout should run before Refresh so that the measured height is
 * right.
 */
#include "menus/gear/CVandBackpackContent.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/main/CMainMenu.h"
#include "platform/ui/Layout.h"
#include "services/CAnalytics.h"
#include <algorithm>
#include <array>

DESCRIBE(CVandBackpackContent, CVandTabContent)
    FIELDS(defaultHeight, tutorialStep, emptyHint)
    ATTRIBUTES(NEEDED(emptyHint))
END
DESCRIBE(CVandBackpackOtherContent, CVandBackpackContent)
    FIELDS(attachmentContainer, minionContainer, superItemContainer)
    ATTRIBUTES(NEEDED(attachmentContainer, minionContainer, superItemContainer))
END

static constexpr ETutorialState equipPhase = ETutorialState::MenuChestPhaseCompleted;

void CVandBackpackContent::Open() {
    CVandTabContent::Open();
    FixBottomOffset();
    CTutorialMenuController* tutorial = CMainMenu::Instance()->TutorialController();
    if (!tutorialStep || !tutorial || tutorial->RunningPhase() != equipPhase)
        return;
    // Wait a moment: the tutorial advances in this frame.
    CTimerExtensionsForBehaviour::Timer(
        *this,
        [this, tutorial] {
            // The phase is checked again because it may have changed during the wait; the step is
            // checked only now.
            if (tutorial->RunningPhase() != equipPhase || tutorial->CurrentExpectedStep() != 2)
                return;
            CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickCloathSmallBookmark);
            PointAtFirst();
            tutorial->CanContinue(true, 2, equipPhase);
        },
        0.05f);
}

// In an empty tab the tutorial step keeps the target it had.
void CVandBackpackContent::PointAtFirst() {
    if (RectTransform* first = GetTransform().ChildCount() > 0 ? RectTransform::Of(GetTransform().Child(0)) : nullptr)
        tutorialStep->SetDynamic(*first, true);
}

void CVandBackpackContent::Refresh() {
    // The tabs report to the same inventory menu, so a closed one must not overwrite the offset of
    // the open one. Open measures again anyway.
    if (!IsOpened())
        return;
    if (tutorialStep && tutorialStep->IsActive())
        PointAtFirst();
    FixBottomOffset();
}

void CVandBackpackContent::FixBottomOffset() {
    if (!inventoryMenu)
        inventoryMenu = InParents<CInventoryMenu>(true);
    RectTransform& rect = *CachedRectTransform();
    // Items may just have been added or removed, and the height read below would otherwise be the
    // old one.
    Layout::RebuildNow(rect);
    // With a defaultHeight of 600, a tab 850 high gives an offset of 250, and one 400 high gives
    // 0.
    inventoryMenu->SetBottomOffset(std::max(rect.GetRect().height - defaultHeight, 0.0f));
    emptyHint->SetActive(IsEmpty());
}

bool CVandBackpackContent::IsEmpty() const { return GetTransform().ChildCount() == 0; }

// Whatever is neither an attachment nor a minion ends up in the super item group, so callers must
// pass only types of this tab.
Transform& CVandBackpackOtherContent::ContainerOf(EItemType type) const {
    return type == EItemType::Attachment ? *attachmentContainer
           : type == EItemType::Minion   ? *minionContainer
                                         : *superItemContainer;
}

// Items lie in the groups here, so counting the tab's own children would say nothing about them.
bool CVandBackpackOtherContent::IsEmpty() const {
    return std::ranges::all_of(std::array{attachmentContainer, minionContainer, superItemContainer},
                               [](const auto& group) { return group->ChildCount() == 0; });
}

void CVandBackpackOtherContent::FixLayout() {
    // Switches the container's parent, so that whatever surrounds an empty group disappears with
    // it.
    for (const auto& group : {attachmentContainer, minionContainer, superItemContainer})
        group->Parent()->GetObject().SetActive(group->ChildCount() > 0);
    Layout::RebuildNow(*CachedRectTransform());
}

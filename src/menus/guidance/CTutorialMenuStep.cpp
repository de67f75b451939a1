#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "platform/interface/RectTransform.h"

DESCRIBE(CTutorialMenuStep, CExtendedBehaviour)
    FIELDS(numberInSequence, arrowRotation, sizeOffset)
END

static CTutorialMenuController* Controller() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->TutorialController();
}

void CTutorialMenuStep::SetActive(bool pState) {
    active = pState;
    if (CTutorialMenuController* controller = Controller())
        controller->SetHighlight(pState ? CachedRectTransform() : nullptr,
                                 pState ? arrowRotation : EtutorialArrowRotation::Up, pState ? sizeOffset : 0, true);
}

void CTutorialMenuStep::Complete(bool pContinueImmediately) {
    if (!active)
        return;
    onComplete.Invoke();
    SetActive(false);
    if (CTutorialMenuController* controller = Controller())
        controller->CanContinue(pContinueImmediately, -1, ETutorialState::None);
}

void CTutorialMenuStep::SetDynamic(const RectTransform& pTarget, bool pChangeSize) {
    GetTransform().SetPosition(pTarget.Position());
    if (!pChangeSize)
        return;
    const Rect size = pTarget.GetRect();
    CachedRectTransform()->SetLength(Axis::X, size.width);
    CachedRectTransform()->SetLength(Axis::Y, size.height);
}

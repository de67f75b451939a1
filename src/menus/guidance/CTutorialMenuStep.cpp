#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "platform/core/Log.h"
#include "platform/interface/RectTransform.h"
#include "platform/text/Format.h"

DESCRIBE(CTutorialMenuStep, CExtendedBehaviour)
    FIELDS(numberInSequence, arrowRotation, sizeOffset)
END

static CTutorialMenuController* Controller() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->TutorialController();
}

RectTransform* CTutorialMenuStep::Target() { return followed ? followed.Get() : CachedRectTransform(); }

void CTutorialMenuStep::SetActive(bool pState) {
    active = pState;
    if (CTutorialMenuController* controller = Controller())
        controller->SetHighlight(pState ? Target() : nullptr, pState ? arrowRotation : EtutorialArrowRotation::Up,
                                 pState ? sizeOffset : 0, true);
}

void CTutorialMenuStep::Complete(bool pContinueImmediately) {
    if (!active)
        return;
    onComplete.Invoke();
    SetActive(false);
    if (CTutorialMenuController* controller = Controller())
        controller->CanContinue(pContinueImmediately, -1, ETutorialState::None);
}

void CTutorialMenuStep::SetDynamic(RectTransform& pTarget, bool pChangeSize) {
    followed = pChangeSize ? &pTarget : nullptr;
    const Vec3 place = pTarget.Position();
    GetTransform().SetPosition(place);
    Log::Info(Format("Setting dynamic tutorial step: {0}", Format("{0:0}, {1:0}", place.x, place.y)), this);
    if (active)
        SetActive(true);
}

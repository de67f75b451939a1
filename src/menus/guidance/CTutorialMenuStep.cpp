/*
 * Points the tutorial's highlight at one element and tells the controller when the player has
 * dealt with it. SetActive sends the target, arrow and size to the controller, or clears them.
 * Complete acts only on an active step, so a press outside the tutorial changes nothing.
 * SetDynamic may come before or after activation.
 */
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/main/CMainMenu.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CTutorialMenuStep, CExtendedBehaviour)
    FIELDS(numberInSequence, arrowRotation, sizeOffset)
END

static CTutorialMenuController* Controller() {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->TutorialController();
}

RectTransform* CTutorialMenuStep::Target() { return followed ? followed.Get() : CachedRectTransform(); }

void CTutorialMenuStep::SetActive(bool state) {
    active = state;
    if (CTutorialMenuController* controller = Controller())
        controller->SetHighlight(state ? Target() : nullptr, state ? arrowRotation : EtutorialArrowRotation::Up,
                                 state ? sizeOffset : 0, true);
}

void CTutorialMenuStep::Complete(bool continueImmediately) {
    if (!active)
        return;
    // Listeners still see the step as active. The permission to continue is given last, once the
    // highlight is cleared.
    onComplete.Invoke();
    SetActive(false);
    if (CTutorialMenuController* controller = Controller())
        controller->CanContinue(continueImmediately, -1, ETutorialState::None);
}

void CTutorialMenuStep::SetDynamic(RectTransform& target, bool changeSize) {
    // Without changeSize the step keeps its own rect and only moves to the target's position.
    followed = changeSize ? &target : nullptr;
    const Vec3 position = target.Position();
    GetTransform().SetPosition(position);
    Log::Info(Format("Setting dynamic tutorial step: {0}", Format("{0:0}, {1:0}", position.x, position.y)), this);
    // The highlight was sent for the old place, so an active step sends it again.
    if (active)
        SetActive(true);
}

#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"

// Stands on a button or a thing that a lesson of the main menu points at. Whoever hears the press completes it.
class CTutorialMenuStep final : public CExtendedBehaviour {
    DESCRIBED(CTutorialMenuStep)

public:
    void SetActive(bool state);
    bool IsActive() const { return active; }
    // The next step may follow at once, or has to wait for its screen: see CTutorialMenuController::CanContinue.
    void Complete(bool continueImmediately);
    void SetDynamic(RectTransform& target, bool changeSize); // onto something that came later
    int NumberInSequence() const { return numberInSequence; }
    RectTransform* Target(); // what it points at

    CEvent<> onComplete;

private:
    // authored
    int numberInSequence = 0;
    EtutorialArrowRotation arrowRotation = EtutorialArrowRotation::None;
    float sizeOffset = 1;

    Ref<RectTransform> followed; // what came later
    bool active = false;
};

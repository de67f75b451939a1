#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"

// Marks an element that a tutorial of the main menu points at. The code that handles the press calls Complete.
class CTutorialMenuStep final : public CExtendedBehaviour {
    DESCRIBED(CTutorialMenuStep)

public:
    void SetActive(bool state);
    bool IsActive() const { return active; }
    // `continueImmediately`: false if the next step must wait for its page, see CTutorialMenuController::CanContinue.
    void Complete(bool continueImmediately);
    void SetDynamic(RectTransform& target, bool changeSize); // moves the step to an element created at run time
    int NumberInSequence() const { return numberInSequence; }
    RectTransform* Target(); // the element that it points at

    CEvent<> onComplete;

private:
    // authored
    int numberInSequence = 0;
    EtutorialArrowRotation arrowRotation = EtutorialArrowRotation::None;
    float sizeOffset = 1;

    Ref<RectTransform> followed; // set by SetDynamic
    bool active = false;
};

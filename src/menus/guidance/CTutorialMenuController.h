#pragma once
#include "data/ids/ETutorialState.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"

class CTutorialMenuStep;

// Teaches the main menu, one button after another. Pages complete its steps and say when their screen is ready for the
// next one.
class CTutorialMenuController final : public CExtendedBehaviour {
    DESCRIBED(CTutorialMenuController)

public:
    void Init() {}
    void StartTutorial(); // the lesson that is due; without one the input is freed and the badges are shown
    // Lets the next step be shown. -1: whichever it is; None: whichever lesson.
    void CanContinue(bool pContinue, int pStepNumber, ETutorialState pPhase);
    CTutorialMenuStep* GetDynamicStep(int pStepNumber, ETutorialState pPhase) const; // null: there is none
    // No target: nothing is highlighted any more.
    void SetHighlight(RectTransform* pTarget, EtutorialArrowRotation pArrowRotation, float sizeOffset,
                      bool pClickBlockDisable);

    ETutorialState RunningPhase() const { return phaseRunning; } // None: no lesson is under way
    int CurrentExpectedStep() const { return currentStepInSequence; }
    static ETutorialState GetLastState();

private:
    ETutorialState phaseRunning = ETutorialState::None;
    int currentStepInSequence = -1;
};

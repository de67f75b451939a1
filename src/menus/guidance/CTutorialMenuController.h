#pragma once
#include "data/ids/ETutorialState.h"
#include "engine/AsyncResult.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"

class CTutorialHighlight;
class CTutorialMenuStep;

// Teaches the main menu, one button after another. Pages complete its steps and say when their screen is ready for the
// next one. A lesson holds the player only as long as it can show him what to press.
class CTutorialMenuController final : public CExtendedBehaviour {
    DESCRIBED(CTutorialMenuController)

public:
    void Init();
    void StartTutorial(); // the lesson that is due; without one the input is freed and the badges are shown
    // Lets the next step be shown. -1: whichever it is; None: whichever lesson.
    void CanContinue(bool goesOn, int stepNumber, ETutorialState phase);
    CTutorialMenuStep* GetDynamicStep(int stepNumber, ETutorialState phase) const; // null: there is none
    // No target: nothing is highlighted any more.
    void SetHighlight(RectTransform* target, EtutorialArrowRotation arrowRotation, float sizeOffset,
                      bool clickBlockDisable);

    ETutorialState RunningPhase() const { return phaseRunning; } // None: no lesson is under way
    int CurrentExpectedStep() const { return currentStepInSequence; }
    static ETutorialState GetLastState();
    static ETutorialState GetNextState(ETutorialState currentState);

protected:
    void OnDestroy() override;

private:
    using Steps = std::vector<Ref<CTutorialMenuStep>>;
    const Steps* SequenceOf(ETutorialState phase) const;
    bool TryRun(ETutorialState phase);
    bool IsDue(ETutorialState phase) const;
    Routine GoToMap();
    Routine DoRunSequence(Steps steps);
    bool IsCovered(CTutorialMenuStep& step) const; // by something that has to be answered first
    Routine WaitForTurn(Ref<CTutorialMenuStep> step);
    Routine ShowStep(Ref<CTutorialMenuStep> step, AsyncResult<> complete);
    void Hold(bool state); // lists and pages don't move under a step
    void SequenceComplete();
    void LetGo();
    void Free();

    // authored: what is pressed one after the other
    Steps chestSequence, equipSequence, skillSequence, perkSequence;
    float lookAroundDelay = 0.5f; // before each step, longer than the highlight needs to close

    Ref<CTutorialHighlight> highlightMenu;
    bool canContinue = false;
    ETutorialState phaseRunning = ETutorialState::None; // the state in which the lesson began
    int currentStepInSequence = -1;
    RoutineHandle lesson;
};

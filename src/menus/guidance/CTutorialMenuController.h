#pragma once
#include "data/ids/ETutorialState.h"
#include "engine/AsyncResult.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"

class CTutorialHighlight;
class CTutorialMenuStep;

// Runs the tutorials of the main menu, step by step. Pages complete the steps and report when they are ready for the
// next one. A tutorial that can't show its next step ends and releases the player.
class CTutorialMenuController final : public CExtendedBehaviour {
    DESCRIBED(CTutorialMenuController)

public:
    void Init();
    void StartTutorial(); // runs the tutorial that is due; if none is, releases the input and shows the badges
    // Called by pages: sets whether the next step may be shown. Step -1 means the current one, phase None the current
    // tutorial.
    void CanContinue(bool goesOn, int stepNumber, ETutorialState phase);
    CTutorialMenuStep* GetDynamicStep(int stepNumber, ETutorialState phase) const; // null if it doesn't exist
    // A null target removes the highlight.
    void SetHighlight(RectTransform* target, EtutorialArrowRotation arrowRotation, float sizeOffset,
                      bool clickBlockDisable);

    ETutorialState RunningPhase() const { return phaseRunning; } // None: no tutorial is running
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
    bool IsCovered(CTutorialMenuStep& step) const; // by a dialog that must be closed first
    Routine WaitForPage(Ref<CTutorialMenuStep> step);
    Routine ShowStep(Ref<CTutorialMenuStep> step, AsyncResult<> complete);
    void LockScrolling(bool state); // and swiping between pages
    void SequenceComplete();
    void EndSequence();
    void ReleaseInput();

    // authored: the steps of each tutorial in order
    Steps chestSequence, equipSequence, skillSequence, perkSequence;
    float lookAroundDelay = 0.5f; // seconds before each step; longer than the highlight's closing animation

    Ref<CTutorialHighlight> highlightMenu;
    bool canContinue = false;
    ETutorialState phaseRunning = ETutorialState::None; // the tutorial state at its start
    int currentStepInSequence = -1;
    RoutineHandle sequence;
};

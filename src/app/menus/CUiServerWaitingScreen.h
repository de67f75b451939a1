#pragma once
#include "engine/CExtendedBehaviour.h"

// Takes every touch while an answer is awaited, and shows itself when that takes longer than a moment.
class CUiServerWaitingScreen final : public CExtendedBehaviour {
    DESCRIBED(CUiServerWaitingScreen)

public:
    void SetActive(bool state);
    bool IsActive() const { return isActive; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Routine BlendIn();
    Routine BlendOut();

    // authored
    Ref<CanvasGroup> overlayCanvasGroup;
    Ref<Transform> ammoIcon; // turns

    bool isActive = false;
    RoutineHandle currentFadeRoutine;
};

#pragma once
#include "engine/CExtendedBehaviour.h"

// Blocks all touches while the game waits for a response. It becomes visible only if that takes longer.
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
    Ref<Transform> ammoIcon; // rotates

    bool isActive = false;
    RoutineHandle currentFadeRoutine;
};

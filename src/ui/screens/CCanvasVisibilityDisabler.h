#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class PointerRaycaster;

// Disables rendering and touches of an element while it is outside the screen. No other code may call ClearMoved on its
// transform.
class CCanvasVisibilityDisabler final : public CExtendedBehaviour {
    DESCRIBED(CCanvasVisibilityDisabler)

public:
    void ForceCheck() { Check(); }
    bool IsVisible() const { return isVisible; }

    CEvent<bool> OnVisibilityChanged;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { StopRoutine(checkRoutine); }
    void OnDestroy() override { OnVisibilityChanged.RemoveAllListeners(); }

private:
    Routine CheckWhileMoving();
    void Check();

    // authored: the time between checks; exactly one of them must be set
    int frameDelay = 2;
    float secondsDelay = 0;

    Ref<PointerRaycaster> graphicRaycaster;
    RoutineHandle checkRoutine;
    bool isVisible = false;
};

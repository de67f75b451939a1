#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class PointerRaycaster;

// Spares the drawing and the touches of a part that has moved off the screen. Nobody else may clear its transform's
// mark of having moved.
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

    // authored; one of them, the other is 0
    int frameDelay = 2;
    float secondsDelay = 0;

    Ref<PointerRaycaster> graphicRaycaster;
    RoutineHandle checkRoutine;
    bool isVisible = false;
};

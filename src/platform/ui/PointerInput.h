#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"

// Turns fingers into presses, clicks and drags. Without one in the scene no pointer is heard.
class PointerInput final : public Component {
    DESCRIBED(PointerInput)

public:
    static PointerInput* Current();

    float DragThreshold() const { return dragThreshold; }
    void SetDragThreshold(float pixels) { dragThreshold = pixels; }

    // Whoever can begin with a finger that came before its time asks for it: one that lies on him, and whose press
    // nobody took, or somebody who has gone since, or he himself when he had no use for it.
    static void PressWithHeldFinger(SceneObject& receiver);

    // Gives every finger's missing up and end of drag, without a click.
    void CancelAll();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFocus(bool focused) override;
    void OnPause(bool paused) override;

private:
    // authored
    float dragThreshold = 10;
};

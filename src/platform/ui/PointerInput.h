#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"

// Turns touches into presses, clicks and drags. Without one in the scene, pointers are ignored.
class PointerInput final : public Component {
    DESCRIBED(PointerInput)

public:
    static PointerInput* Current();

    float DragThreshold() const { return dragThreshold; }
    void SetDragThreshold(float pixels) { dragThreshold = pixels; }

    // Presses `receiver` with each finger that touched it earlier. The finger must lie on it, and its press must have
    // been received by no object, by a destroyed one, by a button that it has left, or by `receiver` itself.
    static void PressWithHeldFinger(SceneObject& receiver);

    // Ends all presses and drags, without clicks.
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

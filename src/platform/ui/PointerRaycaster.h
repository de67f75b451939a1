#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"

// Lets the elements of its canvas take pointers.
class PointerRaycaster : public Component {
    DESCRIBED(PointerRaycaster)

public:
    // Adds the graphics under the pointer, topmost first. Runs every frame for each live pointer, and in the frame of
    // its release while isDragging still holds.
    virtual void Find(PointerEvent& event, std::vector<PointerHit>& hits);

protected:
    void OnEnable() override;
    void OnDisable() override;
};

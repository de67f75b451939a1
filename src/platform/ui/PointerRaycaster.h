#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"

// Makes the elements of its canvas receive pointers.
class PointerRaycaster : public Component {
    DESCRIBED(PointerRaycaster)

public:
    // Appends the graphics under the pointer, topmost first. Called every frame for each active pointer, also in the
    // frame of its release, while isDragging is still set.
    virtual void Find(PointerEvent& event, std::vector<PointerHit>& hits);

protected:
    void OnEnable() override;
    void OnDisable() override;
};

#pragma once
#include "platform/ui/PointerRaycaster.h"

// Notifies the page on the same object when a drag on it ends. The page's background itself receives no touches.
class CSwipeRaycaster final : public PointerRaycaster {
    DESCRIBED(CSwipeRaycaster)

public:
    void Find(PointerEvent& event, std::vector<PointerHit>& hits) override;
};

#pragma once
#include "platform/ui/PointerRaycaster.h"

// Tells the page beside it of a drag that was let go on it. The page's own ground never takes a touch.
class CSwipeRaycaster final : public PointerRaycaster {
    DESCRIBED(CSwipeRaycaster)

public:
    void Find(PointerEvent& event, std::vector<PointerHit>& hits) override;
};

#pragma once
#include "engine/CExtendedBehaviour.h"

// A dot beside the hero that shows the direction of the thumb.
class CUiNavigationDot final : public CExtendedBehaviour {
    DESCRIBED(CUiNavigationDot)

protected:
    void OnLateUpdate() override;

private:
    Ref<RectTransform> dot; // authored

    Vec2 currentPos; // from the hero, in pixels
};

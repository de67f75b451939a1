#pragma once
#include "engine/CExtendedBehaviour.h"

// Beside the hero, in the direction in which the thumb pushes.
class CUiNavigationDot final : public CExtendedBehaviour {
    DESCRIBED(CUiNavigationDot)

protected:
    void OnLateUpdate() override;

private:
    Ref<RectTransform> dot; // authored

    Vec2 currentPos; // from the hero, in pixels
};

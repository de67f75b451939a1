#pragma once
#include "engine/CExtendedBehaviour.h"

class RectTransform;

// Moves a panel's upper and lower edge once by what the phone keeps for itself: the lower one by the upper inset and
// the other way round.
class CSafeAreaFitter final : public CExtendedBehaviour {
    DESCRIBED(CSafeAreaFitter)

protected:
    void OnCreate() override;

private:
    void ApplySafeArea();

    Ref<RectTransform> parentRectTransform;
};

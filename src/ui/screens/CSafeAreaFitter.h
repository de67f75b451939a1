#pragma once
#include "engine/CExtendedBehaviour.h"

class RectTransform;

// Insets a panel once by the safe area, with the upper and lower inset swapped.
class CSafeAreaFitter final : public CExtendedBehaviour {
    DESCRIBED(CSafeAreaFitter)

protected:
    void OnCreate() override;

private:
    void ApplySafeArea();

    Ref<RectTransform> parentRectTransform;
};

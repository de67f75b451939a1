#pragma once
#include "ui/widgets/CUiSafeAreaBase.h"

// Extends a panel to the upper and lower edge of the screen although its parent is limited to the safe area.
class CUiSafeAreaNegator final : public CUiSafeAreaBase {
    DESCRIBED(CUiSafeAreaNegator)

protected:
    void OnCreate() override;
    void ApplySafeArea(const Rect& r) override;

private:
    Vec2 defaultSize, defaultPosition; // as authored
};

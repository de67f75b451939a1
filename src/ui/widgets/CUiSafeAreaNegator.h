#pragma once
#include "ui/widgets/CUiSafeAreaBase.h"

// Lets a panel reach the upper and lower edge of the screen, though what it hangs in is fitted to the safe area.
class CUiSafeAreaNegator final : public CUiSafeAreaBase {
    DESCRIBED(CUiSafeAreaNegator)

protected:
    void OnCreate() override;
    void ApplySafeArea(const Rect& r) override;

private:
    Vec2 defaultSize, defaultPosition; // as authored
};

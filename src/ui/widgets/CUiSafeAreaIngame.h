#pragma once
#include "engine/CEvent.h"
#include "ui/widgets/CUiSafeAreaBase.h"

// Fits its panel to the part of the screen that nothing covers.
class CUiSafeAreaIngame final : public CUiSafeAreaBase {
    DESCRIBED(CUiSafeAreaIngame)

public:
    CEvent<> OnChange;

protected:
    void ApplySafeArea(const Rect& r) override;
};

#pragma once
#include "engine/CEvent.h"
#include "ui/widgets/CUiSafeAreaBase.h"

// Fits its panel to the safe area.
class CUiSafeAreaIngame final : public CUiSafeAreaBase {
    DESCRIBED(CUiSafeAreaIngame)

public:
    CEvent<> OnChange;

protected:
    void ApplySafeArea(const Rect& r) override;
};

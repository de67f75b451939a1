#pragma once
#include "engine/CExtendedBehaviour.h"

// The click that a button is heard by.
class CUiButtonSound final : public CExtendedBehaviour {
    DESCRIBED(CUiButtonSound)

public:
    void OnClick(PointerEvent& event) override;
};

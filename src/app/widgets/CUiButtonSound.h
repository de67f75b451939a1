#pragma once
#include "engine/CExtendedBehaviour.h"

// The sound of a button.
class CUiButtonSound final : public CExtendedBehaviour {
    DESCRIBED(CUiButtonSound)

public:
    void OnClick(PointerEvent& event) override;
};

#pragma once
#include "engine/CExtendedBehaviour.h"

// Passes the input of the virtual joystick and the keyboard to CInput.
class CInputController final : public CExtendedBehaviour {
    DESCRIBED(CInputController)

public:
    static constexpr const char* HORIZONTAL = "Horizontal";
    static constexpr const char* VERTICAL = "Vertical";

    void SetActive(bool state) { isActive = state; }
    void Reset();

protected:
    void OnUpdate() override;

private:
    bool isActive = true; // authored
};

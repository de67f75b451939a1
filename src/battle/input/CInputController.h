#pragma once
#include "engine/CExtendedBehaviour.h"

// Tells CInput in each frame what the stick and the keyboard say.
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

#pragma once
#include "engine/CExtendedBehaviour.h"

// The charge of a chargeable weapon.
class CUiWeaponsFillBar final : public CExtendedBehaviour {
    DESCRIBED(CUiWeaponsFillBar)

public:
    void Init();
    void SetFill(float value);

private:
    Ref<Image> fill; // authored
};

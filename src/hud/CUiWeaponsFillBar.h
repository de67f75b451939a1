#pragma once
#include "engine/CExtendedBehaviour.h"

// The charge of a chargeable weapon.
class CUiWeaponsFillBar final : public CExtendedBehaviour {
    DESCRIBED(CUiWeaponsFillBar)

public:
    void Init();
    void SetFill(float value);

private:
    // authored
    Ref<Image> fill;
    Ref<SceneObject> full; // shown at full charge: the next shot does more damage
};

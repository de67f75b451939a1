#pragma once
#include "engine/CExtendedBehaviour.h"

class CUiIngameAbilityIcon;
class CUiMenuDeadPrepper;
enum class EAbilityId : int32_t;

// An ability in the dead prepper's pack: a tap takes it or lays it back, its small sign explains it.
class CUiMenuDeadPrepperElementBase final : public CExtendedBehaviour {
    DESCRIBED(CUiMenuDeadPrepperElementBase)

public:
    void Init(CUiMenuDeadPrepper& menu, EAbilityId newAbility);
    EAbilityId Ability() const { return ability; }
    void OnAbilityButtonClick();
    void OnInfoButtonClick();

private:
    // authored
    Ref<CUiIngameAbilityIcon> icon;
    Ref<SceneObject> checker; // shown while it is chosen

    Ref<CUiMenuDeadPrepper> deadPrepperMenu;
    EAbilityId ability{};
};

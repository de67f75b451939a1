#pragma once
#include "engine/CExtendedBehaviour.h"

class CUiIngameAbilityIcon;
class CUiMenuDeadPrepper;
enum class EAbilityId : int32_t;

// An ability in the dead prepper's backpack: a tap selects or deselects it, its info icon explains it.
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
    Ref<SceneObject> checker; // visible while selected

    Ref<CUiMenuDeadPrepper> deadPrepperMenu;
    EAbilityId ability{};
};

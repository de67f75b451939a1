#pragma once
#include "engine/CExtendedBehaviour.h"

class CAgentAction;
class CAgentActionReload;
class CPlayer;
class CUiWeaponsFillBar;
class CUiWeaponsReload;
class CUiWeaponsShells;
enum class EAbilityId : int32_t;

// Below the hero: the rounds left in the magazine, the reload progress, or the weapon's charge.
class CUiWeapons final : public CExtendedBehaviour {
    DESCRIBED(CUiWeapons)

public:
    void Init();
    void RefreshAmmo();

protected:
    void OnLateUpdate() override;

private:
    void Listen(CPlayer& player);
    void OnAgentAction(CAgentAction& action);
    void OnReload(CAgentActionReload& action);
    void OnNewAbility(EAbilityId ability);
    void InitShells();

    // authored
    Ref<CUiWeaponsShells> shells;
    Ref<CUiWeaponsFillBar> fillBar;
    Ref<CUiWeaponsReload> reloadGraphics;

    CAgentActionReload* reload = nullptr; // null if not reloading
};

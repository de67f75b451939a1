#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class CAgentAction;
class CAgentActionAttack;
class CConfigItemWeapon;
class CPlayer;

// A chargeable weapon gathers power while the hero doesn't attack, and gives it all to the next shot.
class CPlayerWeaponChargeController final : public CExtendedBehaviour {
    DESCRIBED(CPlayerWeaponChargeController)

public:
    void Init(CPlayer& newPlayer); // works only for such a weapon
    void CustomUpdate();           // called by the weapon, twice in a physics step without an attack
    bool IsWeaponChargeable() const;

    float CurrentCharge() const { return currentCharge; } // 1: full
    void SetCurrentCharge(float value) { currentCharge = value; }
    void SetChargeValue(float value);
    CEvent<float> OnChargeValueChanged;

protected:
    void OnDestroy() override;

private:
    void OnAgentAction(CAgentAction& action);

    Ref<CPlayer> player;
    Ref<CConfigItemWeapon> weaponCfg;
    CAgentActionAttack* attack = nullptr;
    int attackActionEndFrame = 0;
    float currentCharge = 0;
};

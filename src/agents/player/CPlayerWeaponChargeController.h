#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class CAgentAction;
class CAgentActionAttack;
class CConfigItemWeapon;
class CPlayer;

// Charges a chargeable weapon while the hero doesn't attack. The next shot uses the whole charge.
class CPlayerWeaponChargeController final : public CExtendedBehaviour {
    DESCRIBED(CPlayerWeaponChargeController)

public:
    void Init(CPlayer& newPlayer); // disabled for other weapons
    void CustomUpdate();           // called by the weapon, twice per physics step while not attacking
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

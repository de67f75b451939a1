#pragma once
#include "data/ids/EPlayerWeaponType.h"
#include "data/ids/EProjectileId.h"
#include "data/ids/EWeaponShellIcon.h"
#include "data/records/CConfigItemBase.h"
#include "data/records/SProjectileExplosionData.h"

class Clip;

class CConfigItemWeapon final : public CConfigItemBase {
    DESCRIBED(CConfigItemWeapon)

public:
    // The look of a premium weapon in its offer.
    struct SPremiumVisual {
        DESCRIBED(SPremiumVisual)
        Ref<Sprite> Background;
        Ref<Sprite> Gun;
        Ref<Sprite> Title;   // not used
        Ref<Clip> Animation; // not used
        SBundleLink particlesForegroundTemplate;
        SBundleLink particlesBackgroundTemplate;
    };
    static constexpr float C_POWER_BALANC_CONST = 4;

    float GetDamageByLevel(int level) const;
    float GetDamageForMaxLevel() const;
    float GetDPSByLevel(int level) const;
    // The seconds that a plasma gun needs to charge. Abilities lower the modificator.
    float GetChargeDuration(float reloadSpeedModificator = 1) const;
    int GetPower(int level) const override;
    int GetRealPower(int level) const; // also considers magazine size and reload time

    void OnBuild(BuildContext& context);

    SPremiumVisual premiumVisual;
    EProjectileId projectileId = EProjectileId::None;
    EPlayerWeaponType weaponType = EPlayerWeaponType::Kinetic;
    EWeaponShellIcon ammoSprite = EWeaponShellIcon::Bullet;
    SBundleLink muzzle;
    SBundleLink emptyShell;
    float damage = 0;
    SProjectileExplosionData explosion;
    float damageIncreaseByLevel = 0;
    float attackSpeed = 0; // seconds between two shots
    float projectileImpactForce = 1;
    float animDurationInSecs = 0;
    float projectileSpeed = 0;
    float projectileMaxTravelDistance = 0;
    int maxAmmo = 0;
    float reloadDuration = 0;
    float reloadAnimDuration = 0;
    SBundleLink ingameWeaponTemplate;
    SBundleLink menuEquipTemplate;
    SBundleLink animFire;
    SBundleLink animIdle;
    SBundleLink animMove;
    SBundleLink animReload;
};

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
    // How a premium weapon presents itself in its offer.
    struct SPremiumVisual {
        DESCRIBED(SPremiumVisual)
        Ref<Sprite> Background;
        Ref<Sprite> Gun;
        Ref<Sprite> Title;   // not shown
        Ref<Clip> Animation; // not played
        SBundleLink particlesForegroundTemplate;
        SBundleLink particlesBackgroundTemplate;
    };
    static constexpr float C_POWER_BALANC_CONST = 4;

    float GetDamageByLevel(int level) const;
    float GetDamageForMaxLevel() const;
    float GetDPSByLevel(int level) const;
    // How long a plasma gun rests until it is charged. A run's gifts make the modificator smaller.
    float GetChargeDuration(float reloadSpeedModificator = 1) const;
    int GetPower(int level) const override;
    int GetRealPower(int level) const; // magazines and reloads counted in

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
    float attackSpeed = 0; // seconds from shot to shot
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

/*
 * Completes a weapon on build and computes its damage, charge time and power. The icon and menu
 * model from the base's OnBuild serve as fallbacks for the premium picture and the equip model.
 * GetPower follows rarity and level, while GetRealPower estimates the strength from the damage
 * dealt over time.
 */
#include "data/records/CConfigItemWeapon.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "data/records/CompleteModel.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Clip.h"
#include "platform/content/BuildContext.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigItemWeapon::SPremiumVisual)
    FIELDS(Background, Gun, Title, Animation, particlesForegroundTemplate, particlesBackgroundTemplate)
END

DESCRIBE(CConfigItemWeapon, CConfigItemBase)
    FIELDS(premiumVisual, projectileId, weaponType, ammoSprite, muzzle, emptyShell, damage, explosion,
           damageIncreaseByLevel, attackSpeed, projectileImpactForce, animDurationInSecs, projectileSpeed,
           projectileMaxTravelDistance, maxAmmo, reloadDuration, reloadAnimDuration, ingameWeaponTemplate,
           menuEquipTemplate, animFire, animIdle, animMove, animReload)
    ATTRIBUTES(NEEDED(projectileId, muzzle, damage, projectileSpeed, projectileMaxTravelDistance, maxAmmo,
                      reloadDuration, animFire, animIdle, animMove, animReload))
END

void CConfigItemWeapon::OnBuild(BuildContext& context) {
    // Must come first: the steps below copy the icon, menuGraphics and its bundle, which the base
    // fills.
    CConfigItemBase::OnBuild(context);
    if (menuEquipTemplate.Object.fileName.empty())
        menuEquipTemplate = menuGraphics;
    std::string name = EnumName(itemId);
    // Uses the menu model's bundle. The prefix is only in the model's name; the recipe goes by the
    // plain item name.
    CompleteModel(ingameWeaponTemplate, static_cast<EBundleId>(menuGraphics.BundleId), "Ingame" + name, name, context,
                  "hero/weapon");
    if (!premiumVisual.Gun)
        premiumVisual.Gun = icon;
    // 0 means unset: damage 45 gives 4.5 per level.
    if (damageIncreaseByLevel == 0)
        damageIncreaseByLevel = damage / 10;
    // attackSpeed is an interval, so doubling the speed halves it: 0.4 s just reaches the limit of
    // 0.2 s.
    if (attackSpeed < 0.4f)
        context.Error(
            "the shortest attack interval is 0.2 s: abilities that double the attack speed would have no effect", this);
}

float CConfigItemWeapon::GetDamageByLevel(int level) const {
    return damage + damageIncreaseByLevel * ClampedLevel(level);
}

float CConfigItemWeapon::GetDamageForMaxLevel() const {
    return GetDamageByLevel(CConfigGameValues::items().GetMaxLevelItem(itemId));
}

// 30 damage every 0.5 s gives 60; reloading isn't counted.
float CConfigItemWeapon::GetDPSByLevel(int level) const { return GetDamageByLevel(level) / attackSpeed; }

float CConfigItemWeapon::GetChargeDuration(float reloadSpeedModificator) const {
    // The default of 1 gives half of reloadDuration. With 0.5, 3 s become 3 / (2 * 1.5) = 1 s. The
    // modificator must stay below 2, where the divisor reaches 0.
    return reloadDuration / (2 * (2 - reloadSpeedModificator));
}

int CConfigItemWeapon::GetPower(int level) const {
    // Weapons have their own scale instead of GetPowerRarityBonus.
    int base = PowerOfRarity({30, 60, 120, 210, 360, 600});
    // A base of 60 at level 5 gives 60 + 30 = 90, and 108 for a premium weapon.
    int power = base + level * base / 10;
    if (CConfigGameValues::items().IsItemPremium(itemId))
        return static_cast<int>(static_cast<float>(power) * 1.2f);
    return power;
}

int CConfigItemWeapon::GetRealPower(int level) const {
    float ammo = static_cast<float>(maxAmmo);
    // Magazines emptied and reloaded in 600 s: 10 shots at 0.5 s and a reload of 1 s take 6 s, so
    // 100 fit.
    float magazines = 600 / (attackSpeed * ammo + reloadDuration);
    // With those 100 magazines and 50 damage per shot: 100 * 500 / 250 * 0.25 = 50.
    return RoundHalfEven(magazines * (GetDamageByLevel(level) * ammo) / 250 * 0.25f);
}

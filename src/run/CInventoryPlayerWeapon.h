#pragma once
#include "data/ids/EItemId.h"
#include "platform/core/Describe.h"

// A weapon in a run: how many rounds are left in it.
class CInventoryPlayerWeapon {
    DESCRIBED(CInventoryPlayerWeapon)

public:
    CInventoryPlayerWeapon() = default;
    CInventoryPlayerWeapon(int magazineSize, EItemId weapon, float reloadDuration)
        : weaponId(weapon), ammoInWeapon(magazineSize), magazineSize(magazineSize), reloadDuration(reloadDuration) {}

    EItemId WeaponId() const { return weaponId; }
    int AmmoInWeapon() const { return ammoInWeapon; }
    int MagazineSize() const { return magazineSize; }
    float ReloadDuration() const { return reloadDuration; }
    void DecreaseAmmo() { ammoInWeapon--; }
    void SetAmmoInWeapon(int ammo) { ammoInWeapon = ammo; }

private:
    EItemId weaponId = EItemId::None;
    int ammoInWeapon = 0;
    int magazineSize = 0;
    float reloadDuration = 0;
};

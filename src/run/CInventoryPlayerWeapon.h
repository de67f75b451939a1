/*
 * Holds a weapon's id, loaded rounds, magazine size and reload time; a new weapon starts full, and
 * firing and refilling then change only the loaded rounds.
 */
#pragma once
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// A weapon in a run, with the rounds left in its magazine.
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
    void Limit(int maxMagazine) {
        magazineSize = std::clamp(magazineSize, 0, maxMagazine);
        // Limited by the same bound as the size, not by the size itself, since extra rounds from
        // abilities may exceed it: 7 rounds in a magazine of 6 stay 7.
        ammoInWeapon = std::clamp(ammoInWeapon, 0, maxMagazine);
    }

private:
    EItemId weaponId = {};
    int ammoInWeapon = 0;
    int magazineSize = 0;
    float reloadDuration = 0;
};

/*
 * Sets what a new account starts with and computes the experience needed for each account level.
 */
#include "data/CConfigStaticProfile.h"
#include "data/ids/EItemId.h"
#include "platform/maths/Maths.h"

CConfigStaticProfileBase::CNewPlayerData::SInitialWeaponData::SInitialWeaponData(EItemId item, int initialPartsCount,
                                                                                 EEquipmentSlotId initialSlot)
    : item(item), initialSlot(initialSlot), initalPartsCount(initialPartsCount) {}

CConfigStaticProfileBase::CConfigStaticProfileBase(CNewPlayerData newPlayerData)
    : newPlayerData(std::move(newPlayerData)) {}

// The account gets 200 soft and 100 hard currency, and the Mp5 in the gun slot with 0 parts.
CConfigStaticProfile::CConfigStaticProfile()
    : CConfigStaticProfileBase({200, 100, {{EItemId::Weapon_Mp5, 0, EEquipmentSlotId::Gun}}}) {}

int CConfigStaticProfile::GetXpNeededForNextLevel(int currentLevel) {
    if (currentLevel >= 120)
        return 0;
    float level = static_cast<float>(currentLevel);
    // This is 33 times the square of the level, rounded down: 33 at level 1 and 3300 at level 10.
    return Floor(level * 100 * level * 0.33f);
}

#include "data/CConfigStaticProfile.h"
#include "data/ids/EItemId.h"
#include "platform/maths/Maths.h"

CConfigStaticProfileBase::CNewPlayerData::SInitialWeaponData::SInitialWeaponData(EItemId pItem, int pInitalPartsCount,
                                                                                 EEquipmentSlotId pInitialSlot)
    : item(pItem), initialSlot(pInitialSlot), initalPartsCount(pInitalPartsCount) {}

CConfigStaticProfileBase::CConfigStaticProfileBase(CNewPlayerData pNewPlayerData)
    : newPlayerData(std::move(pNewPlayerData)) {}

CConfigStaticProfile::CConfigStaticProfile()
    : CConfigStaticProfileBase({200, 100, {{EItemId::Weapon_Mp5, 0, EEquipmentSlotId::Gun}}}) {}

int CConfigStaticProfile::GetXpNeededForNextLevel(int pCurrentLevel) {
    if (pCurrentLevel >= 120)
        return 0;
    float level = static_cast<float>(pCurrentLevel);
    return Floor(level * 100 * level * 0.33f);
}

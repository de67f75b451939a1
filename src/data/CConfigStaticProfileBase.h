/*
 * Keeps the currencies and items of a new account. The derived class passes them to the
 * constructor, and afterwards they can only be read.
 */
#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include <vector>

// With its underlying type named, the enum can be stored by value without its header.
enum class EItemId : int32_t;

// What a new account starts with.
class CConfigStaticProfileBase {
public:
    struct CNewPlayerData {
        struct SInitialWeaponData {
            SInitialWeaponData(EItemId item, int initialPartsCount, EEquipmentSlotId initialSlot);

            EItemId item;
            EEquipmentSlotId initialSlot;
            int initalPartsCount;
        };

        int softCurrency;
        int hardCurrency;
        std::vector<SInitialWeaponData> initialItems;
    };

    // The reference points into this object and must not outlive it.
    const CNewPlayerData& NewPlayerData() const { return newPlayerData; }

protected:
    explicit CConfigStaticProfileBase(CNewPlayerData newPlayerData);

private:
    CNewPlayerData newPlayerData;
};

#pragma once
#include "data/CConfigStaticItemBase.h"

class CConfigStaticItem final : public CConfigStaticItemBase {
public:
    CConfigStaticItem();

    // The same for every rarity: they differ in their highest level only.
    int GetPartsCountForLevel(int level, ERarity rarity) const;
};

#pragma once
#include "data/CConfigStaticItemBase.h"

class CConfigStaticItem final : public CConfigStaticItemBase {
public:
    CConfigStaticItem();

    // The same for all rarities: they only differ in their highest level.
    int GetPartsCountForLevel(int level, ERarity rarity) const;
};

#pragma once
#include "data/CEnumComparer.h"
#include "data/ids/EPerkId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

// One-off advantages for perk points.
class CConfigStaticPerksBase {
public:
    using CPerkDbComparer = CEnumComparer<EPerkId>;

    struct SStaticPerksData {
        EPerkId perkId;
        int MinimumPlayerLevel;
        int Price; // perk points
    };

    virtual ~CConfigStaticPerksBase() = default;

    const SStaticPerksData& operator[](EPerkId pPerkId) const;

    std::vector<EPerkId> perkIds;
    OrderedMap<EPerkId, SStaticPerksData> allPerks;

protected:
    void Build(); // a table's constructor calls this once
    virtual void Init() = 0;
};

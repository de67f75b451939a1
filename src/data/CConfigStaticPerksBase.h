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
        int Price;     // perk points
        int Value = 0; // what it brings, as its description says; shares in per cent
    };

    virtual ~CConfigStaticPerksBase() = default;

    const SStaticPerksData& operator[](EPerkId perkId) const;
    float Share(EPerkId perkId) const { return static_cast<float>((*this)[perkId].Value) / 100; }

    std::vector<EPerkId> perkIds;
    OrderedMap<EPerkId, SStaticPerksData> allPerks;

protected:
    void Build(); // a table's constructor calls this once
    virtual void Init() = 0;
};

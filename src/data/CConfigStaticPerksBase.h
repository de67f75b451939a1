#pragma once
#include "data/CEnumComparer.h"
#include "data/ids/EPerkId.h"
#include "platform/core/OrderedMap.h"
#include <vector>

// Permanent advantages that are bought with perk points.
class CConfigStaticPerksBase {
public:
    using CPerkDbComparer = CEnumComparer<EPerkId>;

    struct SStaticPerksData {
        EPerkId perkId;
        int MinimumPlayerLevel;
        int Price;     // perk points
        int Value = 0; // the number in its description; shares in per cent
    };

    virtual ~CConfigStaticPerksBase() = default;

    const SStaticPerksData& operator[](EPerkId perkId) const;
    float Share(EPerkId perkId) const { return static_cast<float>((*this)[perkId].Value) / 100; }

    std::vector<EPerkId> perkIds;
    OrderedMap<EPerkId, SStaticPerksData> allPerks;

protected:
    void Build(); // call once, in the constructor
    virtual void Init() = 0;
};

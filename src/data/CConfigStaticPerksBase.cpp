/*
 * Has the derived class fill the perk map, then lists the ids in the map's order.
 */
#include "data/CConfigStaticPerksBase.h"
#include "data/Rows.h"

// The ids are appended, so a second call would list them twice.
void CConfigStaticPerksBase::Build() {
    Init();
    for (const auto& [id, perk] : allPerks)
        perkIds.push_back(id);
}

const CConfigStaticPerksBase::SStaticPerksData& CConfigStaticPerksBase::operator[](EPerkId perkId) const {
    return RowOf("Perks", allPerks, perkId);
}

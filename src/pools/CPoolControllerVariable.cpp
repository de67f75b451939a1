/*
 * Gives each requested pool a countdown that every mission start lowers by one, and removes the
 * pool when it reaches zero.
 */
#include "pools/CPoolControllerVariable.h"
#include "engine/pools/CPoolIdBase.h"

DESCRIBE(CPoolControllerVariable, CPoolControllerBase)
END

void CPoolControllerVariable::Init(const std::vector<CPoolIdBase*>& templates, bool removeExcess) {
    CPoolControllerBase::Init(templates, removeExcess);
    if (removeExcess)
        return;
    constexpr int starts = 4; // this mission's, two more, and the one that removes it
    for (const CPoolIdBase* requested : templates)
        if (requested)
            poolDatabaseCounter.Set(requested->GetId(), starts);
    // Collected first, because removing entries while iterating over the map would disturb the
    // loop. A new request restarts at 4 and leaves this loop at 3.
    std::vector<int> unused;
    for (auto& [id, left] : poolDatabaseCounter)
        if (--left == 0)
            unused.push_back(id);
    for (int id : unused) {
        Remove(id);
        poolDatabaseCounter.Remove(id);
    }
}

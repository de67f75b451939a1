#include "pools/CPoolControllerVariable.h"
#include "engine/pools/CPoolIdBase.h"

DESCRIBE(CPoolControllerVariable, CPoolControllerBase)
END

void CPoolControllerVariable::Init(const std::vector<CPoolIdBase*>& templates, bool removeExcess) {
    CPoolControllerBase::Init(templates, removeExcess);
    if (removeExcess)
        return;
    constexpr int setUps = 4; // including this one
    for (const CPoolIdBase* wanted : templates)
        if (wanted)
            poolDatabaseCounter.Set(wanted->GetId(), setUps);
    std::vector<int> unwanted;
    for (auto& [id, left] : poolDatabaseCounter)
        if (--left == 0)
            unwanted.push_back(id);
    for (int id : unwanted) {
        Remove(id);
        poolDatabaseCounter.Remove(id);
    }
}

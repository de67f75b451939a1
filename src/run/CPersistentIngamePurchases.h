#pragma once
#include "net/records/CTransportIngamePurchases.h"
#include <optional>

// What was bought in a run whose end the server has not heard yet.
class CPersistentIngamePurchases {
public:
    static void SavePersistentData(const std::optional<CTransportIngamePurchases>& record); // none forgets it
    static std::optional<CTransportIngamePurchases> GetPersistentData();
};

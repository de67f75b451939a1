#pragma once
#include "net/records/CTransportIngamePurchases.h"
#include <optional>

// Purchases of a run that the server doesn't know yet.
class CPersistentIngamePurchases {
public:
    static void SavePersistentData(const std::optional<CTransportIngamePurchases>& record); // empty: deletes them
    static std::optional<CTransportIngamePurchases> GetPersistentData();
};

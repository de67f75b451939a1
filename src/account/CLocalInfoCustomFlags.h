#pragma once
#include "net/records/CCustomPlayerData.h"
#include "platform/core/OrderedMap.h"
#include <vector>

// What the player has seen and done once. The server keeps it for him.
class CLocalInfoCustomFlags {
public:
    bool operator[](ECustomPlayerData flag) const {
        const bool* value = flags.Find(flag);
        return value && *value;
    }
    void Replace(const CCustomPlayerData& data) { flags.Set(data.id, data.value); }
    void Replace(const std::vector<CCustomPlayerData>& data) { // flags that aren't listed stay
        for (const CCustomPlayerData& flag : data)
            Replace(flag);
    }

    OrderedMap<ECustomPlayerData, bool> flags;
};

#pragma once
#include "net/records/CCustomPlayerData.h"
#include "platform/core/OrderedMap.h"
#include <functional>
#include <vector>

enum class EErrorState : uint8_t;

// Flags for what the player has seen or done once. Stored on the server.
class CLocalInfoCustomFlags {
public:
    bool operator[](ECustomPlayerData flag) const {
        const bool* value = flags.Find(flag);
        return value && *value;
    }
    // Sets the flag here and on the server.
    void Remember(ECustomPlayerData flag, std::function<void(EErrorState)> failed = nullptr);
    void Replace(const CCustomPlayerData& data) { flags.Set(data.id, data.value); }
    void Replace(const std::vector<CCustomPlayerData>& data) { // flags that aren't listed keep their values
        for (const CCustomPlayerData& flag : data)
            Replace(flag);
    }

    OrderedMap<ECustomPlayerData, bool> flags;
};

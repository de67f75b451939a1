#pragma once
#include "platform/core/Enum.h"
#include "platform/core/OrderedMap.h"
#include "platform/scene/Task.h"
#include "platform/scene/Time.h"
#include "platform/services/Service.h"
#include <optional>
#include <string>
#include <string_view>
#include <vector>

ENUM(FetchStatus, int32_t, Success, Failure, Pending)

struct RemoteInfo {
    std::optional<FetchStatus> status; // of the last finished fetch
    std::string failure;               // the reason, if it failed
    TimePoint fetchTime;               // when the active values were fetched
};

// Settings that designers can change after the release.
class RemoteValues : public ExternalService {
public:
    static std::unique_ptr<RemoteValues> MakeLocal();

    virtual Task<> SetDefaults(const OrderedMap<std::string, std::string>& defaults) = 0;
    virtual Task<> Fetch(float maxAge) = 0; // maximum age in seconds; Info() has the result
    virtual Task<bool> Activate() = 0;      // true if newer values are active now
    virtual RemoteInfo Info() const = 0;
    virtual std::vector<std::string> Keys() const = 0;
    virtual std::string Text(std::string_view key) const = 0;
};

/*
 * Declares the interface through which the game reports named events, player properties and a
 * player id; each event names one of two sinks and carries ordered values that are whole numbers,
 * decimals or texts.
 */
#pragma once
#include "platform/core/Enum.h"
#include "platform/core/OrderedMap.h"
#include "platform/services/Service.h"
#include <string>
#include <string_view>
#include <variant>

ENUM(AnalyticsSink, int32_t, Cloud, Engine)

using AnalyticsValue = std::variant<int, double, std::string>;

// Records what players do.
class Analytics : public ExternalService {
public:
    static std::unique_ptr<Analytics> MakeLocal();

    using Values = OrderedMap<std::string, AnalyticsValue>;
    virtual void Event(AnalyticsSink sink, std::string_view name, const Values& values) = 0;
    virtual void SetProperty(std::string_view name, std::string_view value) = 0;
    virtual void SetUser(std::string_view id) = 0;
};

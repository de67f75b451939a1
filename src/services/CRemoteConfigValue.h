#pragma once
#include <string>
#include <string_view>

// One tuned value, read as whatever its user needs.
class CRemoteConfigValue {
public:
    CRemoteConfigValue& Init(std::string_view key, std::string_view stringVal);

    std::string StringKey;
    std::string StringValue;
    int IntValue = 0;     // a text that is no whole number leaves the old one
    float FloatValue = 0; // the number in percent
    bool BoolValue = false;
};

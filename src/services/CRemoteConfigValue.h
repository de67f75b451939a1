#pragma once
#include <string>
#include <string_view>

// A value of the remote config, converted to all types.
class CRemoteConfigValue {
public:
    CRemoteConfigValue& Init(std::string_view key, std::string_view stringVal);

    std::string StringKey;
    std::string StringValue;
    int IntValue = 0;     // keeps its value if the text isn't an integer
    float FloatValue = 0; // the integer divided by 100
    bool BoolValue = false;
};

#pragma once
#include "platform/core/Describe.h"
#include <string>
#include <string_view>

// Settings that are stored as JSON.
class CSettingsData {
    DESCRIBED(CSettingsData)

public:
    INNER_ENUM(EOnOff, int32_t, None = 0, Off = 1, On = 2)

    virtual ~CSettingsData() = default;
    virtual void Apply() {}
    virtual void LoadDefaults() = 0;
    virtual void OnLoaded() {}

    // Missing or invalid fields keep their values. False: not valid JSON.
    bool Deserialize(std::string_view json);
    std::string GetSerialized() const;
};

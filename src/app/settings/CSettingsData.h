#pragma once
#include "platform/core/Describe.h"
#include <string>
#include <string_view>

// A record of settings, kept as JSON.
class CSettingsData {
    DESCRIBED(CSettingsData)

public:
    INNER_ENUM(EOnOff, int32_t, None = 0, Off = 1, On = 2)

    virtual ~CSettingsData() = default;
    virtual void Apply() {}
    virtual void LoadDefaults() = 0;
    virtual void OnLoaded() {}

    // What is missing, or can't be understood, keeps its value. False: no record at all.
    bool Deserialize(std::string_view json);
    std::string GetSerialized() const;
};

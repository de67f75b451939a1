#pragma once
#include <string_view>

// For developers: logs how long each loading step takes, if enableLog is set.
class CInfoLoadingTime {
public:
    static void RecordPoint(std::string_view name);
};

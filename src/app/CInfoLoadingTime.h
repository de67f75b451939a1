#pragma once
#include <string_view>

// For developers: how long loading takes, step by step. Silent unless enableLog is set.
class CInfoLoadingTime {
public:
    static void RecordPoint(std::string_view name);
};

#pragma once
#include <cstdint>
#include <string_view>

// Id of states, parameters and shader properties in code. 0 only for an empty name.
constexpr int Hash(std::string_view name) {
    if (name.empty())
        return 0;
    uint32_t hash = 2166136261u;
    for (char letter : name)
        hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619u;
    return static_cast<int>(hash ? hash : 1);
}

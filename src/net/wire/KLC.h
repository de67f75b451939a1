#pragma once
#include <string>

// The encryption keys that this installation shares with its game server.
struct KLC {
    std::string r1, r2, r3, r4;
    static KLC Instance(); // thread-safe
};

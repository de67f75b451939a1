#pragma once
#include <string>

// The keys that this installation shares with its game server: of the traffic and of the save files. They are made at
// the first run and lie in the private settings; whoever has a server of his own puts that server's keys there.
struct KLC {
    std::string r1, r2, r3, r4;
    static const KLC& Instance(); // any thread
};

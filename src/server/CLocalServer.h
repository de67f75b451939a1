#pragma once
#include "net/wire/CServerConfig.h"
#include "net/wire/EServerType.h"
#include <string>
#include <vector>

class CGameServer;
struct CFault;

// The game server inside the game, for playing without a network. Main thread only.
class CLocalServer {
public:
    static CServerConfig Start(EServerType type, bool doCrypt); // starts it once, then returns its address
    static void Stop();
    static void SetFaults(std::vector<CFault> faults); // for the running server, or for the next one

    // For demos and tests. Set the path of the database before the server starts.
    static void SetAccounts(std::string path);
    static CGameServer* Running();
};

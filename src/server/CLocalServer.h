#pragma once
#include "net/wire/CServerConfig.h"
#include "net/wire/EServerType.h"
#include <string>
#include <vector>

class CGameServer;
struct CFault;

// The game server inside the game: without any network the player has his account all the same. Main thread.
class CLocalServer {
public:
    static CServerConfig Start(EServerType type, bool doCrypt); // once; then only its address
    static void Stop();
    static void SetFaults(std::vector<CFault> faults); // of this server, or of the next one

    // For demonstrations and tests: other accounts than the player's, before its start, and a hand in its works.
    static void SetAccounts(std::string path);
    static CGameServer* Running();
};

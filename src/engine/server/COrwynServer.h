#pragma once
#include "platform/core/Describe.h"
#include "platform/network/IpAddress.h"
#include "platform/scene/Component.h"
#include "platform/text/Version.h"

// Finds the address of a game server for a version by the bundle server's list, and asks whether it is up. The game
// doesn't ask here: it finds its own server in net/client/ServerAddress.cpp.
class COrwynServer final : public Component {
    DESCRIBED(COrwynServer)

public:
    // Names of its own: the game's link to its server has others like them.
    INNER_ENUM(EErrorState, int32_t, None = 0, Ok = 1, CantResolveHost = 2, IpRequestFailed = 3)
    INNER_ENUM(EServerType, uint8_t, None = 0, Master = 1, Develop = 2)
    INNER_ENUM(EServerDb, int32_t, None = 0, Develop = 1, Master = 2, MasterApproval = 3)
    INNER_ENUM(EServerSubType, int32_t, None = 0, Main = 1, Approval = 2)
    struct CServerConfig {
        IpAddress Ip;
        std::string Host; // the address as text
        int Port;
        EServerDb ServerDb;
        EServerSubType SubType;
    };

    // The list of servers by version, as the bundle server has it.
    struct SVersionEntry {
        DESCRIBED(SVersionEntry)
        std::string MinVersion;
        bool Approval = false;
    };
    struct SVersionServerConfigWrapper {
        DESCRIBED(SVersionServerConfigWrapper)
        std::vector<SVersionEntry> data;
        // The first that is made for this version or a later one; null: none.
        const SVersionEntry* GetConfigForVersion(const Version& version) const;
    };
    struct SServerStatusData {
        DESCRIBED(SServerStatusData)
        bool status = false;
    };

    void Init(std::string_view version, EServerType serverType, bool localServer,
              std::string_view developHostNameOrAddress, int developPort, std::string_view masterHostNameOrAddress,
              int masterPort, int masterApprovalPort, std::string_view cdnUrl);

    // Calls `done` once, with a server only when all went well. Raises when no type of server was chosen.
    using ConfigDone = std::function<void(EErrorState, const CServerConfig*)>;
    Routine GetServerConfig(ConfigDone done);
    // Whether the question was answered, and whether the server is up.
    using StatusDone = std::function<void(bool succeeded, bool status)>;
    void GetServerStatus(StatusDone done);

private:
    // A server before its name is looked up.
    struct Place {
        std::string host; // empty: this machine
        int port = 0;
        EServerDb db = EServerDb::None;
        EServerSubType subType = EServerSubType::None;
    };
    std::optional<Place> MasterPlace(const std::string& versions) const;
    Routine AskStatus(StatusDone done);

    std::string version;
    EServerType serverType = EServerType::None;
    bool localServer = false;
    std::string developHostNameOrAddress;
    int developPort = 0;
    std::string masterHostNameOrAddress;
    int masterPort = 0;
    int masterApprovalPort = 0;
    std::string cdnUrl;
};

#pragma once
#include "platform/core/Describe.h"
#include "platform/network/IpAddress.h"
#include "platform/scene/Component.h"
#include "platform/text/Version.h"

// Finds the game server for a version in the bundle server's list, and asks whether it is up. The game itself uses
// net/client/ServerAddress.cpp instead.
class COrwynServer final : public Component {
    DESCRIBED(COrwynServer)

public:
    // Not to be confused with the enumerations of the same names that the network code uses.
    INNER_ENUM(EErrorState, int32_t, None = 0, Ok = 1, CantResolveHost = 2, IpRequestFailed = 3)
    INNER_ENUM(EServerType, uint8_t, None = 0, Master = 1, Develop = 2)
    INNER_ENUM(EServerDb, int32_t, None = 0, Develop = 1, Master = 2, MasterApproval = 3)
    INNER_ENUM(EServerSubType, int32_t, None = 0, Main = 1, Approval = 2)
    struct CServerConfig {
        IpAddress Ip;
        std::string Host; // Ip as text
        int Port;
        EServerDb ServerDb;
        EServerSubType SubType;
    };

    // The bundle server's list of servers by version.
    struct SVersionEntry {
        DESCRIBED(SVersionEntry)
        std::string MinVersion;
        bool Approval = false;
    };
    struct SVersionServerConfigWrapper {
        DESCRIBED(SVersionServerConfigWrapper)
        std::vector<SVersionEntry> data;
        // The first entry for this version or a later one; null: none.
        const SVersionEntry* GetConfigForVersion(const Version& version) const;
    };
    struct SServerStatusData {
        DESCRIBED(SServerStatusData)
        bool status = false;
    };

    void Init(std::string_view version, EServerType serverType, bool localServer,
              std::string_view developHostNameOrAddress, int developPort, std::string_view masterHostNameOrAddress,
              int masterPort, int masterApprovalPort, std::string_view cdnUrl);

    // Calls `done` once; the server is null after an error. Throws if no type of server is configured.
    using ConfigDone = std::function<void(EErrorState, const CServerConfig*)>;
    Routine GetServerConfig(ConfigDone done);
    // Reports whether the request succeeded, and whether the server is up.
    using StatusDone = std::function<void(bool succeeded, bool status)>;
    void GetServerStatus(StatusDone done);

private:
    // A server whose host name isn't resolved yet.
    struct ServerHost {
        std::string host; // empty: this machine
        int port = 0;
        EServerDb db = EServerDb::None;
        EServerSubType subType = EServerSubType::None;
    };
    std::optional<ServerHost> FindMasterServer(const std::string& versions) const;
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

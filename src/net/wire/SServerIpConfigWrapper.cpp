/*
 * Chooses the game server for a version from a JSON list. Find parses both, takes the first entry
 * that covers the version, and accepts it only with a port from 1 to 65535.
 */
#include "net/wire/SServerIpConfigWrapper.h"
#include "platform/storage/Json.h"

DESCRIBE(CServerIpConfig)
    FIELDS(MinVersion, ServerIp, ServerPort)
END
DESCRIBE(SServerIpConfigWrapper)
    FIELDS(data)
END

const CServerIpConfig* SServerIpConfigWrapper::GetConfigForVersion(const Version& version) const {
    // The order of the list matters: with 1.5 before 2.0, version 1.2 gets the first entry and 1.8
    // the second. Entries with an unreadable version are skipped.
    for (const CServerIpConfig& config : data)
        if (auto newest = Version::Parse(config.MinVersion); newest && version <= *newest)
            return &config;
    return nullptr;
}

std::optional<CServerIpConfig> SServerIpConfigWrapper::Find(std::string_view list, const std::string& version,
                                                            std::string& why) {
    const auto own = Version::Parse(version);
    const auto servers = Json::Read<SServerIpConfigWrapper>(list);
    if (!own)
        why = "Cant parse " + version;
    else if (!servers)
        why = "The list of game servers cannot be read";
    else if (const CServerIpConfig* found = servers->GetConfigForVersion(*own)) {
        // Returned as a copy, since the parsed list ends with this function.
        if (found->ServerPort > 0 && found->ServerPort <= UINT16_MAX)
            return *found;
        why = "The list of game servers has no port for " + version;
    }
    return std::nullopt;
}

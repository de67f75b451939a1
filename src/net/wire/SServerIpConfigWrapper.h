#pragma once
#include "platform/core/Describe.h"
#include "platform/text/Version.h"
#include <optional>
#include <string>
#include <vector>

// The address of the server for all versions up to MinVersion.
struct CServerIpConfig {
    DESCRIBED(CServerIpConfig)
    std::string MinVersion; // in spite of its name, the newest version that it serves
    std::string ServerIp;
    int ServerPort = 0;
};

// The published list of game servers.
struct SServerIpConfigWrapper {
    DESCRIBED(SServerIpConfigWrapper)
    std::vector<CServerIpConfig> data;

    const CServerIpConfig* GetConfigForVersion(const Version& version) const; // the first match; null: none

    // The same for the published text. Returns nothing and sets `why` if nothing matches, or if the text or the version
    // is invalid.
    static std::optional<CServerIpConfig> Find(std::string_view list, const std::string& version, std::string& why);
};

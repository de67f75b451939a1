#pragma once
#include "platform/core/Describe.h"
#include "platform/text/Version.h"
#include <optional>
#include <string>
#include <vector>

// The address of the server for versions of the game up to this one.
struct CServerIpConfig {
    DESCRIBED(CServerIpConfig)
    std::string MinVersion; // the newest that it serves, whatever the name says
    std::string ServerIp;
    int ServerPort = 0;
};

// The list of game servers, as it is published.
struct SServerIpConfigWrapper {
    DESCRIBED(SServerIpConfigWrapper)
    std::vector<CServerIpConfig> data;

    const CServerIpConfig* GetConfigForVersion(const Version& version) const; // the first that fits; null: none

    // The same from the published text. None also where one of the two cannot be read: then it says why.
    static std::optional<CServerIpConfig> Find(std::string_view list, const std::string& version, std::string& why);
};

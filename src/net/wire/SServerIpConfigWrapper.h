#pragma once
#include "platform/core/Describe.h"
#include "platform/text/Version.h"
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

    const CServerIpConfig* GetConfigForVersion(const Version& pVersion) const; // the first that fits; null: none
};

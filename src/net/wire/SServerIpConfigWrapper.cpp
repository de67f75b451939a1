#include "net/wire/SServerIpConfigWrapper.h"

DESCRIBE(CServerIpConfig)
    FIELDS(MinVersion, ServerIp, ServerPort)
END
DESCRIBE(SServerIpConfigWrapper)
    FIELDS(data)
END

const CServerIpConfig* SServerIpConfigWrapper::GetConfigForVersion(const Version& pVersion) const {
    for (const CServerIpConfig& config : data)
        if (auto newest = Version::Parse(config.MinVersion); newest && pVersion <= *newest)
            return &config;
    return nullptr;
}

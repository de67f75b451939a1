/*
 * Reads the server address and version from two singletons, either of which may be absent: without
 * a server config, Url gives just "/Data".
 */
#include "app/bundles/CBundleServer.h"
#include "app/config/CConfigServer.h"
#include "data/CVersionAsset.h"

std::string CBundleServer::Url() {
    const CConfigServer* config = CConfigServer::Instance();
    return (config ? config->bundleServer : "") + "/Data";
}

std::string CBundleServer::GameVersion() {
    CVersionAsset* version = CVersionAsset::Instance();
    return version ? version->MajorVersion() : "";
}

#include "app/bundles/CBundleServer.h"
#include "data/CVersionAsset.h"

std::string CBundleServer::GameVersion() {
    CVersionAsset* version = CVersionAsset::Instance();
    return version ? version->MajorVersion() : "";
}

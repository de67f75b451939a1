#pragma once
#include "app/bundles/CBundleServer.h"
#include "engine/bundles/CAssetBundleBase.h"

// A bundle of this game, loaded from its own bundle server.
class CBaseAssetBundle : public CAssetBundleBase {
    DESCRIBED(CBaseAssetBundle)

public:
    std::string ManifestName() const override { return CBundleServer::ManifestName; }
    std::string bundleServerUrl() const override { return CBundleServer::Url(); }
    std::string gameVersion() const override { return CBundleServer::GameVersion(); }
};

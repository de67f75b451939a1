/*
 * Gives a scene bundle its authored id and takes name, address and version from CBundleServer.
 * CBaseAssetBundle gives the same three answers for ordinary bundles. The bases differ, so a
 * change to one has to be repeated in the other.
 */
#pragma once
#include "app/bundles/CBundleServer.h"
#include "data/ids/ESceneBundleId.h"
#include "engine/bundles/CSceneAssetBundleBase.h"

// A bundle that contains scenes.
class CSceneAssetBundle final : public CSceneAssetBundleBase {
    DESCRIBED(CSceneAssetBundle)

public:
    int Id() const override { return static_cast<int>(id); }
    std::string ManifestName() const override { return CBundleServer::ManifestName; }
    std::string bundleServerUrl() const override { return CBundleServer::Url(); }
    std::string gameVersion() const override { return CBundleServer::GameVersion(); }

private:
    // authored
    ESceneBundleId id = ESceneBundleId::None;
};

/*
 * A bundle whose id is authored as an EBundleId and handed out as a plain int.
 */
#pragma once
#include "app/bundles/CBaseAssetBundle.h"
#include "data/ids/EBundleId.h"

class CAssetBundle final : public CBaseAssetBundle {
    DESCRIBED(CAssetBundle)

public:
    int Id() const override { return static_cast<int>(id); }

private:
    // authored
    EBundleId id = EBundleId::None;
};

#pragma once
#include "engine/bundles/CAssetBundleBase.h"
#include "platform/content/Bundles.h"

// A bundle's data and, if it is loaded, the bundle itself.
struct CBundleInfo {
    Ref<CAssetBundleBase> OrwynBundle;
    Ref<::Bundle> Bundle;

    bool IsLoaded() const { return static_cast<bool>(Bundle); }
    void SetBundle(::Bundle* loaded) { Bundle = loaded; }
};

#pragma once
#include "engine/bundles/CAssetBundleBase.h"
#include "platform/content/Bundles.h"

// A bundle as its manager knows it: its record, and the loaded bundle or none.
struct CBundleInfo {
    Ref<CAssetBundleBase> OrwynBundle;
    Ref<::Bundle> Bundle;

    bool IsLoaded() const { return static_cast<bool>(Bundle); }
    void SetBundle(::Bundle* loaded) { Bundle = loaded; }
};

#pragma once
#include "platform/content/Content.h"
#include <memory>

class AssetPack;

// A loaded bundle. Its assets are found by their file names.
class Bundle : public Object {
    DESCRIBED(Bundle)

public:
    Bundle();
    ~Bundle() override;

    template <class T> T* Load(std::string_view name) { return Content::AsAsset<T>(Find(name)); }
    // The asset, then all assets in the folder of the same name, like the clips of a model.
    std::vector<Object*> LoadParts(std::string_view name);
    template <class T> LoadRequest<T> LoadAsync(std::string_view name) { return LoadRequest<T>(PathOf(name)); }
    // With `objectsToo`, its loaded assets are destroyed; otherwise they stay until the program ends.
    void Unload(bool objectsToo);

private:
    friend class BundleLoad;
    Object* Find(std::string_view name);
    std::string PathOf(std::string_view name) const;
    std::unique_ptr<AssetPack> pack;
};

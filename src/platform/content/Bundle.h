#pragma once
#include "platform/content/Content.h"
#include <memory>

class AssetPack;

// A loaded bundle. Its assets are known by their file names.
class Bundle : public Object {
    DESCRIBED(Bundle)

public:
    Bundle();
    ~Bundle() override;

    template <class T> T* Load(std::string_view name) { return Content::AsAsset<T>(Find(name)); }
    // The asset itself, then its parts: what lies under its name, like the clips of a model.
    std::vector<Object*> LoadParts(std::string_view name);
    template <class T> LoadRequest<T> LoadAsync(std::string_view name) { return LoadRequest<T>(PathOf(name)); }
    // With its objects: every Ref to them reads none. Without: those in use live on.
    void Unload(bool objectsToo);

private:
    friend class BundleLoad;
    Object* Find(std::string_view name);
    std::string PathOf(std::string_view name) const;
    std::unique_ptr<AssetPack> pack;
};

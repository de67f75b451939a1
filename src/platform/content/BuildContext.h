#pragma once
#include "platform/content/Content.h"
#include "platform/content/Hash128.h"
#include "platform/storage/Bytes.h"
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// A bundle after packing.
struct PackedBundle {
    std::string name;
    std::string fileName;
    uint64_t size;
    uint32_t crc; // CRC32; never 0
    Hash128 hash;
    std::set<std::string> needs; // other bundles that its assets refer to
};

// The interface for classes that take part in the content build:
//     void OnBuild(BuildContext&)          checks the object and completes its fields
//     Object* OnMake(BuildContext&)        replaces a table's row with the asset that it describes
class BuildContext {
public:
    virtual ~BuildContext() = default;

    // Reports an error, so that the build fails. The message names the file of the object.
    virtual void Error(std::string_view text, const Object* about = nullptr) = 0;
    // Reports errors in an object that OnMake created as errors in its row.
    virtual void SetOrigin(const SceneObject& made, const Object& row) = 0;
    // Adds an asset. "Bundle:Name" puts it into a bundle.
    virtual void Publish(std::string_view path, std::unique_ptr<Object> asset) = 0;
    // Adds a text for the game; or takes a text that only the build needs, so that it isn't packed.
    virtual void PublishText(std::string_view path, std::string text) = 0;
    virtual std::string TakeText(std::string_view path) = 0;
    virtual std::vector<std::string> Paths(std::string_view folder) = 0; // all paths below the folder, sorted
    // Returns the cached result of a slow step, or runs it. The cache is kept between builds; a change of the input or
    // of the code invalidates it. `maker` is the source file that does the work: "platform/navigation/NavMeshData" for
    // NavMeshData.h and NavMeshData.cpp.
    virtual Bytes Cached(std::string_view maker, std::span<const uint8_t> input,
                         const std::function<Bytes()>& make) = 0;
    // All assets, sorted by path.
    virtual std::vector<Object*> Everything() = 0;
    virtual std::string PathOf(const Object* asset) = 0;   // "Bundle:Name" in a bundle
    virtual std::string FileOf(std::string_view path) = 0; // the source file, for messages
    virtual std::string Folder() = 0;                      // the folder of the game's text content
    // Called when the bundles are packed, but the built-in content isn't yet.
    virtual void AfterPacking(std::function<void(const std::vector<PackedBundle>&)> complete) = 0;

    template <class T> std::vector<T*> All() {
        std::vector<T*> found;
        for (Object* asset : Everything())
            if (T* one = Content::AsAsset<T>(asset))
                found.push_back(one);
        return found;
    }
};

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

// A bundle as it was packed.
struct PackedBundle {
    std::string name;
    std::string fileName;
    uint64_t size;
    uint32_t crc; // never 0
    Hash128 hash;
    std::set<std::string> needs; // other bundles to whose assets its own refer
};

// What described classes do during the content build.
//     void OnBuild(BuildContext&)          checks the object and completes its fields
//     Object* OnMake(BuildContext&)        a row that makes something else of itself, which then stands under its path
class BuildContext {
public:
    virtual ~BuildContext() = default;

    // Refuses the content. Names the file in which the object was written.
    virtual void Error(std::string_view text, const Object* about = nullptr) = 0;
    // What was made of a row: its faults, and those of all below it, are the row's.
    virtual void SetOrigin(const SceneObject& made, const Object& row) = 0;
    // A further asset. "Bundle:Name" puts it into a bundle.
    virtual void Publish(std::string_view path, std::unique_ptr<Object> asset) = 0;
    // Texts for the game, and texts that were only written for the build: taking one leaves it out of the pack.
    virtual void PublishText(std::string_view path, std::string text) = 0;
    virtual std::string TakeText(std::string_view path) = 0;
    virtual std::vector<std::string> Paths(std::string_view folder) = 0; // all below it, sorted
    // What takes long: made once for the same input by the same code, then kept from build to build. The maker is the
    // source that does the work: "platform/navigation/NavMeshData" for NavMeshData.h and NavMeshData.cpp.
    virtual Bytes Cached(std::string_view maker, std::span<const uint8_t> input,
                         const std::function<Bytes()>& make) = 0;
    // All assets, in the order of their paths.
    virtual std::vector<Object*> Everything() = 0;
    virtual std::string PathOf(const Object* asset) = 0;   // "Bundle:Name" in a bundle
    virtual std::string FileOf(std::string_view path) = 0; // where it is written, as people know it
    virtual std::string Folder() = 0;                      // the text content
    // Runs when the bundles are packed and the built-in content is not yet.
    virtual void AfterPacking(std::function<void(const std::vector<PackedBundle>&)> complete) = 0;

    template <class T> std::vector<T*> All() {
        std::vector<T*> found;
        for (Object* asset : Everything())
            if (T* one = Content::AsAsset<T>(asset))
                found.push_back(one);
        return found;
    }
};

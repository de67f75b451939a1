#pragma once
#include "platform/core/Describe.h"
#include <functional>
#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

class SceneObject;

// Bytes that are no asset of this program: damaged, or packed for another version.
class BadAsset : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads what AssetWriter wrote. Everything is checked; a fault raises BadAsset.
class AssetReader {
public:
    // Gives the asset under a path; null: there is none.
    using Find = std::function<Object*(std::string_view path)>;
    AssetReader(std::span<const uint8_t> bytes, Find find) : rest(bytes), find(std::move(find)) {}

    const Type& ClassName();
    void Fields(const Type& type, void* record);

    // First the objects with their components, then their fields. The second half can go on in steps.
    std::vector<std::unique_ptr<SceneObject>> Trees();
    bool NextNode(); // fills one more object; false: all are filled
    float Progress() const;

private:
    void Value(const ValueType& type, void* value);
    std::unique_ptr<SceneObject> Node(int depth);
    Object* Reference();
    std::string_view Text();
    std::span<const uint8_t> Take(size_t count);
    template <class T> T Get();
    size_t Count(size_t least); // of elements that take at least so many bytes each

    std::span<const uint8_t> rest;
    Find find;
    std::vector<SceneObject*> nodes;
    size_t filled = 0;
    int depth = 0;
};

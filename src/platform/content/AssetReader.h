#pragma once
#include "platform/content/ByteReader.h"
#include "platform/core/Describe.h"
#include <functional>
#include <memory>
#include <vector>

class SceneObject;

// Reads what AssetWriter wrote. Everything is checked; a fault raises BadAsset.
class AssetReader : ByteReader {
public:
    // Gives the asset under a path; null: there is none.
    using Find = std::function<Object*(std::string_view path)>;
    AssetReader(std::span<const uint8_t> bytes, Find find) : ByteReader(bytes), find(std::move(find)) {}

    const Type& ClassName();
    void Fields(const Type& type, void* record);

    // First the objects with their components, then their fields. The second half can go on in steps.
    std::vector<std::unique_ptr<SceneObject>> Trees();
    bool NextNode(); // fills one more object; false: all are filled
    float Progress() const;

private:
    void Value(const ValueType& type, void* value);
    void Elements(const ValueType& type, void* list);
    void Entries(const ValueType& type, void* map);
    void Listeners(const ValueType& type, void* listeners);
    Argument GivenArgument();
    std::unique_ptr<SceneObject> Node(int depth);
    Object* Reference();

    Find find;
    std::vector<SceneObject*> nodes;
    size_t filled = 0;
    int depth = 0;
};

#pragma once
#include "platform/content/ByteReader.h"
#include "platform/core/Describe.h"
#include <functional>
#include <memory>
#include <vector>

class SceneObject;

// Reads what AssetWriter wrote. All data is checked; invalid data throws BadAsset.
class AssetReader : ByteReader {
public:
    // Returns the asset with this path, or null.
    using Find = std::function<Object*(std::string_view path)>;
    AssetReader(std::span<const uint8_t> bytes, Find find) : ByteReader(bytes), find(std::move(find)) {}

    const Type& ClassName();
    void Fields(const Type& type, void* record);

    // Creates the objects and their components. NextNode then reads their fields step by step.
    std::vector<std::unique_ptr<SceneObject>> Trees();
    bool NextNode(); // reads the fields of the next object; false if all are done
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

#pragma once
#include "platform/content/ByteReader.h"
#include "platform/core/Describe.h"
#include <functional>
#include <map>

class SceneObject;

// Writes assets as the content build packs them: only fields that differ from their class's own values.
class AssetWriter {
public:
    // Says under which path other assets find an object.
    using PathOf = std::function<std::string(Object*)>;
    explicit AssetWriter(PathOf pathOf) : pathOf(std::move(pathOf)) {}

    Bytes WriteRecord(const Type& type, const void* record);
    Bytes WriteTrees(const std::vector<SceneObject*>& roots);

private:
    struct Place {
        uint32_t node;
        uint16_t component; // 0: the object itself
    };
    void Fields(const Type& type, const void* record);
    void Value(const ValueType& type, const void* value);
    void Elements(const ValueType& type, const void* list);
    void Listeners(const ValueType& type, const void* listeners);
    void GivenArgument(const Argument& argument);
    void Node(SceneObject& object);
    void Number(SceneObject& object);
    void Reference(Object* target);
    void Text(std::string_view text);
    void ClassName(const Type& type);
    template <class T> void Put(T number) { PutNumber(out, number); }
    const Bytes& DefaultOf(const Type& type, const Field& field);

    PathOf pathOf;
    Bytes out;
    std::map<const Object*, Place> places; // inside the trees that are being written
    std::map<const Field*, Bytes> defaults;
};

// Tells whether a class still has the fields with which it was written.
uint32_t Fingerprint(const Type& type);
// A class's fields in the order in which they are numbered: its base's first.
const std::vector<const Field*>& NumberedFields(const Type& type);
// Lists of these are one block of memory.
bool IsPlain(const ValueType& type);

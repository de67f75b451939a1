#pragma once
#include "platform/content/ByteReader.h"
#include "platform/core/Describe.h"
#include <functional>
#include <map>

class SceneObject;

// Writes assets in packed form: only fields whose values differ from the defaults of their class.
class AssetWriter {
public:
    // Returns the path under which other assets find an object.
    using PathOf = std::function<std::string(Object*)>;
    explicit AssetWriter(PathOf pathOf) : pathOf(std::move(pathOf)) {}

    Bytes WriteRecord(const Type& type, const void* record);
    Bytes WriteTrees(const std::vector<SceneObject*>& roots);

private:
    struct NodeIndex {
        uint32_t node;
        uint16_t component; // 0: the object itself
    };
    void Fields(const Type& type, const void* record);
    void Value(const ValueType& type, const void* value);
    void Elements(const ValueType& type, const void* list);
    void Listeners(const ValueType& type, const void* listeners);
    void GivenArgument(const Argument& argument);
    void Node(SceneObject& object);
    void Number(SceneObject& object, uint32_t& nodes);
    void Reference(Object* target);
    void Text(std::string_view text);
    void ClassName(const Type& type);
    template <class T> void Put(T number) { PutNumber(out, number); }
    const Bytes& DefaultOf(const Type& type, const Field& field);

    PathOf pathOf;
    Bytes out;
    std::map<const Object*, NodeIndex> indices; // positions in the trees that are being written
    std::map<const Field*, Bytes> defaults;
};

// A hash of the class's fields. It tells whether packed data still matches the class.
uint32_t Fingerprint(const Type& type);
// The fields in packed order: those of the base class first.
const std::vector<const Field*>& NumberedFields(const Type& type);
// Whether values of this type can be copied as bytes, and lists of them as one block.
bool IsPlain(const ValueType& type);

#pragma once
#include "platform/core/Describe.h"
#include "platform/storage/JsonNode.h"
#include <string>
#include <string_view>

struct Curve;

// Reads described records from JSON, for files and messages. Derived classes for content and tests add names and
// references.
class JsonReader {
public:
    virtual ~JsonReader() = default;

    // Returns false after an error, but still reads all other values.
    bool Fill(const Type& type, void* record, const JsonNode& node);
    // Derived classes override it for values that they read in another way.
    virtual bool FillValue(const ValueType& type, void* value, const JsonNode& node);

    // The first error and its line.
    const std::string& Why() const { return why; }

protected:
    // Called for a member that the class doesn't have.
    virtual void Unknown(const Type& type, std::string_view field, const JsonNode& node);
    // Called after a field was read. Returns false if its class doesn't allow the value.
    virtual bool Allows(const Type& type, const Field& field, const void* value, const JsonNode& node);
    virtual void ErrorAt(const JsonNode& node, std::string_view text);
    bool Refuse(const JsonNode& node, std::string_view text); // reports the error and returns false
    // Whether a map of owned records keeps its existing records, so that a text can change single fields of them.
    virtual bool MergesRecords() const { return false; }

private:
    bool FillInteger(const ValueType& type, void* value, const JsonNode& node);
    bool FillFloats(float* values, size_t count, const JsonNode& node);
    bool FillCurve(Curve& curve, const JsonNode& node);
    bool FillList(const ValueType& type, void* value, const JsonNode& node);
    bool FillMap(const ValueType& type, void* value, const JsonNode& node);
    bool FillKey(const ValueType& type, void* key, const JsonMember& member);
    bool FillOwned(const ValueType& type, void* value, const JsonNode& node);

    std::string why;
};

// True for references, listeners and lists of them: they are neither saved nor sent.
bool IsRuntimeOnly(const ValueType& type);

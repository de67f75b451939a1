#pragma once
#include "platform/core/Describe.h"
#include "platform/storage/JsonNode.h"
#include <string>
#include <string_view>

struct Curve;

// Fills described records from JSON. As it stands it serves files and messages; content and tests derive from it and
// add names and references.
class JsonReader {
public:
    virtual ~JsonReader() = default;

    // False after a fault. All that could be read is filled all the same.
    bool Fill(const Type& type, void* record, const JsonNode& node);
    bool FillValue(const ValueType& type, void* value, const JsonNode& node);

    // The first fault, with its line.
    const std::string& Why() const { return why; }

protected:
    // Asked first for every value: true when it took care of it; `ok` is then the answer of FillValue.
    virtual bool Special(const ValueType& type, void* value, const JsonNode& node, bool& ok);
    // A member that the class does not have.
    virtual void Unknown(const Type& type, std::string_view field, const JsonNode& node);
    // Asked after a field was filled, whether its class takes such a value.
    virtual bool Allows(const Type& type, const Field& field, const void* value, const JsonNode& node);
    virtual void Fault(const JsonNode& node, std::string_view text);
    // Whether a map of owned records keeps what stands in it: then a text changes single fields of single records.
    virtual bool MergesRecords() const { return false; }

private:
    bool Refuse(const JsonNode& node, std::string_view text);
    bool FillInteger(const ValueType& type, void* value, const JsonNode& node);
    bool FillFloats(float* values, size_t count, const JsonNode& node);
    bool FillCurve(Curve& curve, const JsonNode& node);
    bool FillList(const ValueType& type, void* value, const JsonNode& node);
    bool FillMap(const ValueType& type, void* value, const JsonNode& node);
    bool FillKey(const ValueType& type, void* key, const JsonMember& member);
    bool FillOwned(const ValueType& type, void* value, const JsonNode& node);

    std::string why;
};

// True for what stays out of files and messages: references and listeners, and lists of them.
bool IsRuntimeOnly(const ValueType& type);

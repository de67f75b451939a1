#pragma once
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct JsonMember;

// A value in a JSON text, with the line on which it starts.
struct JsonNode {
    enum class Kind : uint8_t { Null, Bool, Integer, Number, Text, List, Object };

    int line = 0;
    // The first seven are in the order of Kind; uint64_t is for integers beyond int64_t.
    std::variant<std::monostate, bool, int64_t, double, std::string, std::vector<JsonNode>, std::vector<JsonMember>,
                 uint64_t>
        value;

    Kind GetKind() const { return value.index() == 7 ? Kind::Integer : static_cast<Kind>(value.index()); }
    bool Is(Kind kind) const { return GetKind() == kind; }
    bool IsNull() const { return Is(Kind::Null); }

    // If the node has another kind, these return false, 0, or an empty text or list.
    bool Bool() const;
    int64_t Integer() const;
    double Number() const; // also for integers
    const std::string& Text() const;
    const std::vector<JsonNode>& Items() const;
    const std::vector<JsonMember>& Members() const; // in the order of the text
    const JsonNode* Find(std::string_view name) const;
};

struct JsonMember {
    std::string name;
    int line = 0;
    JsonNode value;
};

// None if the text is invalid; `why` then gives the reason and the line.
// `authored` is for text written by people: it may contain comments, and duplicate members are errors.
std::optional<JsonNode> ParseJson(std::string_view text, std::string* why = nullptr, bool authored = false);
// Like the other ParseJson, but `root` keeps what was read before the error.
bool ParseJson(std::string_view text, JsonNode& root, std::string* why, bool authored);

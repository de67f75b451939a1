#pragma once
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct JsonMember;

// A value of a JSON text, with the line on which it begins.
struct JsonNode {
    enum class Kind : uint8_t { Null, Bool, Integer, Number, Text, List, Object };

    int line = 0;
    // In the order of Kind; whole numbers beyond int64_t come last.
    std::variant<std::monostate, bool, int64_t, double, std::string, std::vector<JsonNode>, std::vector<JsonMember>,
                 uint64_t>
        value;

    Kind GetKind() const { return value.index() == 7 ? Kind::Integer : static_cast<Kind>(value.index()); }
    bool Is(Kind kind) const { return GetKind() == kind; }
    bool IsNull() const { return Is(Kind::Null); }

    // What a node of another kind is read as: false, 0, an empty text or list.
    bool Bool() const;
    int64_t Integer() const;
    double Number() const; // whole numbers too
    const std::string& Text() const;
    const std::vector<JsonNode>& Items() const;
    const std::vector<JsonMember>& Members() const; // in written order
    const JsonNode* Find(std::string_view name) const;
};

struct JsonMember {
    std::string name;
    int line = 0;
    JsonNode value;
};

// None for a bad text; `why` then says what is wrong and in which line.
// `authored` is for what people write: it may hold comments, and may not name a member twice.
std::optional<JsonNode> ParseJson(std::string_view text, std::string* why = nullptr, bool authored = false);
// The same; what stands before the fault stays in `root`.
bool ParseJson(std::string_view text, JsonNode& root, std::string* why, bool authored);

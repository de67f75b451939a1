#include "platform/storage/JsonNode.h"
#include "platform/text/Text.h"
#include <iterator>
#include <nlohmann/json.hpp>

namespace {
constexpr size_t deepest = 200; // nesting limit for lists and objects

// Iterates over the text and records the line of the last character read.
struct LineCounter {
    int line = 1;
    int next = 1;
};
class TextIterator {
public:
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    TextIterator(const char* at, LineCounter* counter) : at(at), counter(counter) {}
    reference operator*() const {
        counter->line = counter->next;
        return *at;
    }
    TextIterator& operator++() {
        counter->next += *at == '\n';
        at++;
        return *this;
    }
    TextIterator operator++(int) {
        TextIterator old = *this;
        ++*this;
        return old;
    }
    bool operator==(const TextIterator& other) const { return at == other.at; }
    bool operator!=(const TextIterator& other) const { return at != other.at; }

private:
    const char* at;
    LineCounter* counter;
};

// Receives the events of the JSON library and builds the nodes.
class Builder {
public:
    Builder(JsonNode& root, const LineCounter& counter, bool authored)
        : root(root), counter(counter), authored(authored) {}

    bool null() { return Put(std::monostate()); }
    bool boolean(bool value) { return Put(value); }
    bool number_integer(int64_t value) { return Put(value); }
    bool number_unsigned(uint64_t value) {
        return value <= static_cast<uint64_t>(INT64_MAX) ? Put(static_cast<int64_t>(value)) : Put(value);
    }
    bool number_float(double value, const std::string&) { return Put(value); }
    bool string(std::string& value) { return Put(std::move(value)); }
    bool binary(std::vector<uint8_t>&) { return false; }
    bool start_array(size_t) { return Open(std::vector<JsonNode>()); }
    bool start_object(size_t) { return Open(std::vector<JsonMember>()); }
    bool end_array() { return Close(); }
    bool end_object() { return Close(); }

    bool key(std::string& name) {
        auto& members = std::get<std::vector<JsonMember>>(open.back()->value);
        if (authored)
            for (const JsonMember& member : members)
                if (member.name == name)
                    return Refuse("\"" + name + "\" is already defined in line " + ToText(member.line));
        members.push_back({std::move(name), counter.line, {}});
        return true;
    }

    bool parse_error(size_t, const std::string&, const nlohmann::detail::exception& error) {
        // "[json.exception.parse_error.101] parse error at line 1, column 9: what is wrong"
        std::string_view text = error.what();
        size_t colon = text.find(": ");
        if (colon != text.npos)
            text.remove_prefix(colon + 2);
        if (!authored) // the quoted text may be a secret without its closing quotation mark
            text = text.substr(0, text.find("; last read:"));
        return Refuse(std::string(text));
    }

    std::string why;

private:
    JsonNode& NextNode() {
        if (open.empty())
            return root;
        if (auto* items = std::get_if<std::vector<JsonNode>>(&open.back()->value))
            return items->emplace_back();
        return std::get<std::vector<JsonMember>>(open.back()->value).back().value;
    }
    template <class V> bool Put(V&& value) {
        JsonNode& node = NextNode();
        node.line = counter.line;
        node.value.emplace<std::decay_t<V>>(std::forward<V>(value));
        return true;
    }
    template <class V> bool Open(V empty) {
        if (open.size() == deepest)
            return Refuse("nested too deeply");
        // An open node is always the last child of its parent, so its address stays valid while it grows.
        JsonNode& node = NextNode();
        node.line = counter.line;
        node.value = std::move(empty);
        open.push_back(&node);
        return true;
    }
    bool Close() {
        open.pop_back();
        return true;
    }
    bool Refuse(const std::string& text) {
        why = "line " + ToText(counter.line) + ": " + text;
        return false;
    }

    JsonNode& root;
    const LineCounter& counter;
    bool authored;
    std::vector<JsonNode*> open;
};

template <class V> const V& Get(const JsonNode& node) {
    static const V none{};
    const V* value = std::get_if<V>(&node.value);
    return value ? *value : none;
}
} // namespace

bool ParseJson(std::string_view text, JsonNode& root, std::string* why, bool authored) {
    LineCounter counter;
    Builder builder(root, counter, authored);
    const char* end = text.data() + text.size();
    bool good = nlohmann::json::sax_parse(TextIterator(text.data(), &counter), TextIterator(end, &counter), &builder,
                                          nlohmann::json::input_format_t::json, true, authored);
    if (!good && why)
        *why = std::move(builder.why);
    return good;
}

std::optional<JsonNode> ParseJson(std::string_view text, std::string* why, bool authored) {
    std::optional<JsonNode> root(std::in_place);
    if (!ParseJson(text, *root, why, authored))
        root.reset();
    return root;
}

bool JsonNode::Bool() const { return Get<bool>(*this); }

int64_t JsonNode::Integer() const { return Get<int64_t>(*this); }

double JsonNode::Number() const {
    if (auto* whole = std::get_if<int64_t>(&value))
        return static_cast<double>(*whole);
    if (auto* large = std::get_if<uint64_t>(&value))
        return static_cast<double>(*large);
    return Get<double>(*this);
}

const std::string& JsonNode::Text() const { return Get<std::string>(*this); }

const std::vector<JsonNode>& JsonNode::Items() const { return Get<std::vector<JsonNode>>(*this); }

const std::vector<JsonMember>& JsonNode::Members() const { return Get<std::vector<JsonMember>>(*this); }

const JsonNode* JsonNode::Find(std::string_view name) const {
    const JsonMember* member = FindIn(Members(), name, &JsonMember::name);
    return member ? &member->value : nullptr;
}

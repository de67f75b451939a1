#pragma once
#include "platform/maths/Maths.h"
#include "platform/storage/JsonReader.h"

class SceneObject;
class Transform;

// Reads values from text content. Beyond JSON, it knows names of enumerators, colours and layers, references and
// handlers.
class ContentReader : public JsonReader {
public:
    // References like "#Header/Title" are searched in this tree.
    explicit ContentReader(SceneObject* tree = nullptr) : tree(tree) {}
    // References like "#./Label" and "#../Title" start at this object.
    void SetCurrent(SceneObject& object) { current = &object; }

    bool FillValue(const ValueType& type, void* value, const JsonNode& node) override;

    // Finds "#Header/Title", "#Header/Title:Text" or the path of an asset; null if there is none.
    Object* Resolve(std::string_view reference);
    // Accepts "candle", "#F2B23A" and "candle 50%".
    static std::optional<Color> ParseColor(std::string_view text);
    // The name most similar to the wrong one; empty if none is similar.
    static std::string Nearest(std::string_view wrong, const std::vector<std::string_view>& names);

protected:
    void Unknown(const Type& type, std::string_view field, const JsonNode& node) override;
    bool Allows(const Type& type, const Field& field, const void* value, const JsonNode& node) override;
    bool MergesRecords() const override { return true; }
    virtual Object* Asset(std::string_view path);

private:
    bool FillReference(const ValueType& type, void* reference, const JsonNode& node);
    bool FillListeners(const ValueType& type, void* listeners, const JsonNode& node);
    bool Wire(const ValueType& type, void* listeners, const JsonNode& node);
    bool FillMask(void* mask, const JsonNode& node);

    Transform* FindTransform(std::string_view path) const;

    SceneObject* tree;
    SceneObject* current = nullptr;
};

// A hint for error messages, like "; did you mean 'color'?"; empty if no name is similar.
std::string Guess(std::string_view wrong, const std::vector<std::string_view>& names);
template <class M> std::string GuessKey(std::string_view wrong, const M& map) {
    std::vector<std::string_view> names;
    for (const auto& [name, value] : map)
        names.push_back(name);
    return Guess(wrong, names);
}

#pragma once
#include "platform/maths/Maths.h"
#include "platform/storage/JsonReader.h"

class SceneObject;
class Transform;

// Fills objects from what people wrote: names of enumerations, colours and layers, references and handlers.
class ContentReader : public JsonReader {
public:
    // The tree in which "#Header/Title" is looked up.
    explicit ContentReader(SceneObject* tree = nullptr) : tree(tree) {}
    // From where "#./Label" and "#../Title" lead.
    void StandAt(SceneObject& object) { here = &object; }

    // "#Header/Title", "#Header/Title:Text", or the path of an asset. Null: there is none.
    Object* Resolve(std::string_view reference);
    // From "candle", "#F2B23A" or "candle 50%" to a colour.
    static std::optional<Color> ParseColor(std::string_view text);
    // The known name that looks most like the wrong one; empty when none does.
    static std::string Nearest(std::string_view wrong, const std::vector<std::string_view>& names);

protected:
    bool Special(const ValueType& type, void* value, const JsonNode& node, bool& ok) override;
    void Unknown(const Type& type, std::string_view field, const JsonNode& node) override;
    bool Allows(const Type& type, const Field& field, const void* value, const JsonNode& node) override;
    bool MergesRecords() const override { return true; }
    virtual Object* Asset(std::string_view path);

private:
    bool FillReference(const ValueType& type, void* reference, const JsonNode& node);
    bool FillListeners(const ValueType& type, void* listeners, const JsonNode& node);
    bool Wire(const ValueType& type, void* listeners, const JsonNode& node);
    bool FillFromText(const Type& type, void* record, const JsonNode& node, bool& ok);
    bool FillMask(void* mask, const JsonNode& node);

    Transform* Place(std::string_view path) const;

    SceneObject* tree;
    SceneObject* here = nullptr;
};

// What a wrong name is answered with: "; did you mean 'color'?".
std::string Guess(std::string_view wrong, const std::vector<std::string_view>& names);
template <class M> std::string GuessKey(std::string_view wrong, const M& map) {
    std::vector<std::string_view> names;
    for (const auto& [name, value] : map)
        names.push_back(name);
    return Guess(wrong, names);
}

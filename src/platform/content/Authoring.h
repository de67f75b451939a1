// What folders and layers add to the language in which content is written. Each adds itself before main begins.
#pragma once
#include "platform/core/Object.h"
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class BuildContext;
class SceneObject;
struct JsonNode;

// Makes assets that nobody wrote by hand: "icon:two-coins", "shape:button". One object lives for each scheme.
class AssetMaker {
public:
    explicit AssetMaker(std::string_view scheme);
    virtual ~AssetMaker() = default;
    // Called once for each name that content refers to. Null, and an error in the context, for an unknown one.
    virtual std::unique_ptr<Object> Make(std::string_view name, BuildContext& context) = 0;
    // All that is needed has been asked for: time to lay sheets.
    virtual void Finish(BuildContext&) {}

    static AssetMaker* Find(std::string_view scheme);
    static const std::vector<AssetMaker*>& All();
    const std::string scheme;
};

// A key of an object in a template that is no component: "place": "tl 48,48 212x72".
struct ShortKey {
    using Apply = bool (*)(SceneObject& object, const JsonNode& value, std::string& why);
    ShortKey(std::string_view name, Apply apply);
    static Apply Find(std::string_view name);
};

// A record that people write as one text, such as a link "TutorialCore:ZombieNormal".
struct TextForm {
    using Read = bool (*)(std::string_view text, void* record, std::string& why);
    TextForm(std::string_view className, Read read);
    static Read Find(std::string_view className);
};

// Work on the written texts before any asset is read.
struct TextStep {
    using Run = void (*)(BuildContext& context);
    explicit TextStep(Run run);
    static const std::vector<Run>& All();
};

// Where the rows of a class's tables belong, when code asks for them by paths of its own. Empty, and a reason, for a
// row that nobody asks for.
struct TablePath {
    using PathOf = std::string (*)(std::string_view row, std::string& why);
    TablePath(std::string_view className, PathOf pathOf);
    static PathOf Find(std::string_view className);
};

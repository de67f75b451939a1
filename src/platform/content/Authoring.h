// Extension points of the content language. Static objects register themselves before main starts.
#pragma once
#include "platform/core/Object.h"
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class BuildContext;
class SceneObject;
struct JsonNode;

// Creates assets that have no file of their own, such as "icon:two-coins" or "shape:button". There is one object for
// each scheme.
class AssetMaker {
public:
    explicit AssetMaker(std::string_view scheme);
    virtual ~AssetMaker() = default;
    // Called once for each name that content refers to. For an unknown name it reports an error and returns null.
    virtual std::unique_ptr<Object> Make(std::string_view name, BuildContext& context) = 0;
    // Called after the last Make, for example to pack images into atlases.
    virtual void Finish(BuildContext&) {}
    // Called at the end of each build, even if it stopped at an error before Finish.
    virtual void Reset() {}

    static AssetMaker* Find(std::string_view scheme);
    static const std::vector<AssetMaker*>& All();
    const std::string scheme;
};

// A key in a template that isn't a component: "place": "tl 48,48 212x72".
struct ShortKey {
    using Apply = bool (*)(SceneObject& object, const JsonNode& value, std::string& why);
    ShortKey(std::string_view name, Apply apply);
    static Apply Find(std::string_view name);
};

// A record that content can write as a single text, such as the link "TutorialCore:ZombieNormal".
struct TextForm {
    using Read = bool (*)(std::string_view text, void* record, std::string& why);
    TextForm(std::string_view className, Read read);
    static Read Find(std::string_view className);
};

// Processes the text files before any asset is read.
struct TextStep {
    using Run = void (*)(BuildContext& context);
    explicit TextStep(Run run);
    static const std::vector<Run>& All();
};

// For classes whose assets are loaded by paths that code composes: the path for a table's row. Returns an empty text
// and a reason if no code would load this row.
struct TablePath {
    using PathOf = std::string (*)(std::string_view row, std::string& why);
    TablePath(std::string_view className, PathOf pathOf);
    static PathOf Find(std::string_view className);
};

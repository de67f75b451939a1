#pragma once
#include "platform/content/ContentReader.h"
#include "platform/scene/SceneObject.h"
#include <memory>

// Creates a tree of objects from its text: first all objects and components, then their fields.
class TemplateBuilder {
public:
    struct Host {
        virtual ~Host() = default;
        virtual SceneObject* Template(std::string_view path) = 0;
        virtual void ErrorAt(const JsonNode& node, std::string_view text) = 0;
    };
    explicit TemplateBuilder(Host& host) : host(host) {}

    // The caller registers the tree between Begin and Finish, since fields may refer to it, also from other assets.
    std::unique_ptr<SceneObject> Begin(const JsonNode& node);
    void Finish(SceneObject& root);

private:
    struct Filling {
        Component* component;
        const JsonNode* node;
        SceneObject* movedObject; // if the component is a transform: its object
    };
    struct Setting {
        SceneObject* object;
        const JsonNode* node; // the value of "set" or of a short key
        std::string_view shortKey;
    };
    std::unique_ptr<SceneObject> Make(const JsonNode& node);
    void Change(SceneObject& object, const JsonNode& node);
    void AddComponents(SceneObject& object, const JsonMember& member);
    void ChangeChildren(SceneObject& object, const JsonNode& list);
    void Remove(SceneObject& object, const JsonNode& list);
    void Set(SceneObject& object, const JsonMember& member, ContentReader& filler);
    bool SetOwn(SceneObject& object, std::string_view name, const JsonNode& value);
    void ReportMissingBase(const JsonNode& from);

    Host& host;
    bool isWhole = true;
    std::vector<Filling> fillings;
    std::vector<Setting> settings;
};

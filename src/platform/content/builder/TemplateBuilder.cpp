/*
 * Turns a JSON description into a tree of scene objects in two phases. Begin creates the objects
 * and components, copying a base template where "from" names one, and notes in `fillings` and
 * `settings` which values are still to be applied. Finish applies them once the whole tree exists.
 * The notes hold pointers to the JSON nodes and the objects, so both must live until Finish has
 * run. Problems go to the host, and the work continues with what is left.
 */
#include "platform/content/builder/TemplateBuilder.h"
#include "platform/content/Authoring.h"
#include "platform/content/Content.h"
#include "platform/content/Layers.h"
#include "platform/scene/Transform.h"
#include "platform/scene/World.h"

using Kind = JsonNode::Kind;

namespace {
class Filler : public ContentReader {
public:
    Filler(SceneObject* tree, TemplateBuilder::Host& host) : ContentReader(tree), host(host) {}

protected:
    void ErrorAt(const JsonNode& node, std::string_view text) override { host.ErrorAt(node, text); }

private:
    TemplateBuilder::Host& host;
};

// Components of exactly this class, or else of derived classes: "Button" may mean a derived button of the base
// template.
std::vector<Component*> Named(const SceneObject& object, const Type& type) {
    std::vector<Component*> exact, derived;
    for (auto& component : object.Components())
        if (component->GetType().IsA(type))
            (&component->GetType() == &type ? exact : derived).push_back(component.get());
    return exact.empty() ? derived : exact;
}

// Candidates for the spelling hint in AddComponents: an object's own keys and the component
// classes.
std::vector<std::string_view> ComponentNames() {
    std::vector<std::string_view> names{"name", "active", "layer", "tag", "from", "set", "children", "without"};
    for (const Type* type : Type::All())
        if (type->IsA(TypeOf<Component>()))
            names.push_back(type->Name());
    return names;
}
} // namespace

std::unique_ptr<SceneObject> TemplateBuilder::Make(const JsonNode& node) {
    std::unique_ptr<SceneObject> object;
    if (const JsonNode* from = node.Find("from")) {
        // The base is copied, so the changes below don't touch the host's template.
        if (SceneObject* base = host.Template(from->Text()))
            object.reset(CopyTree(*base));
        else
            ReportMissingBase(*from);
    }
    // After a missing base, an empty object stands in, so that the rest of the description is
    // still read and callers never get null.
    if (!object)
        object = std::make_unique<SceneObject>();
    Change(*object, node);
    return object;
}

std::unique_ptr<SceneObject> TemplateBuilder::Begin(const JsonNode& node) {
    if (!node.Is(Kind::Object)) {
        host.ErrorAt(node, "an object is expected here");
        return SceneObject::CreateTemplate("");
    }
    auto root = Make(node);
    // Only the root is marked, after its tree is complete. Children come from Make directly.
    root->MakeTemplate();
    return root;
}

void TemplateBuilder::Change(SceneObject& object, const JsonNode& node) {
    // Removals come first, wherever the key stands in the text, so "children" is matched against
    // what remains of the base.
    if (const JsonNode* without = node.Find("without"))
        Remove(object, *without);
    for (const JsonMember& member : node.Members()) {
        const std::string& name = member.name;
        if (name == "from" || name == "without" || SetOwn(object, name, member.value))
            continue;
        if (name == "children")
            ChangeChildren(object, member.value);
        else if (name == "set")
            settings.push_back({&object, &member.value, {}});
        else if (ShortKey::Find(name))
            settings.push_back({&object, &member.value, name});
        else
            AddComponents(object, member);
    }
}

// False means only that the key isn't one of the object's own, and the caller then tries other
// meanings. A bad layer is reported here and still returns true, or Change would go on to look for
// a component called "layer".
bool TemplateBuilder::SetOwn(SceneObject& object, std::string_view name, const JsonNode& value) {
    if (name == "name") {
        object.SetName(value.Text());
    } else if (name == "active") {
        object.SetActive(value.Bool());
    } else if (name == "tag") {
        object.SetTag(value.Text());
    } else if (name == "layer") {
        int layer = value.Is(Kind::Text) ? Layers::Index(value.Text()) : static_cast<int>(value.Integer());
        if (layer < 0 || layer > 31)
            host.ErrorAt(value, "no such layer: '" + value.Text() + "'");
        else
            object.SetLayer(layer);
    } else {
        return false;
    }
    return true;
}

void TemplateBuilder::AddComponents(SceneObject& object, const JsonMember& member) {
    const Type* type = Type::Find(member.name);
    if (!type || !type->IsA(TypeOf<Component>())) {
        host.ErrorAt(member.value,
                     "there is no component '" + member.name + "'" + Guess(member.name, ComponentNames()));
        return;
    }
    std::vector<Component*> known = Named(object, *type);
    // A component of a derived class that this text has added itself isn't meant.
    std::erase_if(known, [&](const Component* component) {
        // Suppose BigButton derives from Button and the text lists "BigButton" and then "Button".
        // The BigButton is already in `fillings`, so it is dropped here and a separate Button is
        // added. One that came from the base and hasn't been mentioned stays, and "Button" fills
        // it.
        return &component->GetType() != type && Contains(fillings, component, &Filling::component);
    });
    // Existing components are used up in order before new ones are added: with two known and a
    // list of three, the third entry adds one. A single object counts as entry 0.
    auto fill = [&](size_t index, const JsonNode& node) {
        Component* component = index < known.size() ? known[index] : object.Add(*type);
        if (component)
            fillings.push_back({component, &node, type->IsA(TypeOf<Transform>()) ? &object : nullptr});
        else
            host.ErrorAt(node, member.name + " is abstract");
    };
    if (member.value.Is(Kind::List))
        for (size_t i = 0; i < member.value.Items().size(); i++)
            fill(i, member.value.Items()[i]);
    else
        fill(0, member.value);
}

void TemplateBuilder::ChangeChildren(SceneObject& object, const JsonNode& list) {
    if (!list.Is(Kind::List))
        host.ErrorAt(list, "a list of objects is expected here");
    // Changes a child of the base template with this name. But two children of the same name in this list are two
    // objects.
    std::vector<const Transform*> added;
    for (const JsonNode& node : list.Items()) {
        const JsonNode* name = node.Find("name");
        // A node with "from" or without a name always makes a new child.
        Transform* known = name && !node.Find("from") ? object.GetTransform().Find(name->Text()) : nullptr;
        // If the base has no "Star" and the list has two, Find returns the first one for the
        // second node. It is in `added`, so another is made.
        if (known && !Contains(added, known)) {
            Change(known->GetObject(), node);
        } else {
            std::unique_ptr<SceneObject> child = Make(node);
            added.push_back(&child->GetTransform());
            object.AdoptChild(std::move(child));
        }
    }
}

void TemplateBuilder::Remove(SceneObject& object, const JsonNode& list) {
    for (const JsonNode& path : list.Items())
        if (Transform* child = object.GetTransform().Find(path.Text()))
            World::DeleteFromTemplate(child->GetObject());
        else
            host.ErrorAt(path, "there is no '" + path.Text() + "' to remove");
}

// After this, Finish does nothing: errors about parts of the missing template would only be consequences.
void TemplateBuilder::ReportMissingBase(const JsonNode& from) {
    host.ErrorAt(from, "there is no template '" + from.Text() + "'" + Content::GuessPath(from.Text()));
    isWhole = false;
}

void TemplateBuilder::Finish(SceneObject& root) {
    if (!isWhole)
        return;
    Filler filler(&root, host);
    // Short keys go first because they can replace a transform that a filling is meant for.
    // Component fields follow, and "set" goes last, so it wins where several write the same field.
    for (const Setting& setting : settings)
        if (!setting.shortKey.empty()) {
            std::string why;
            if (!ShortKey::Find(setting.shortKey)(*setting.object, *setting.node, why))
                host.ErrorAt(*setting.node, why);
        }
    for (const Filling& filling : fillings) {
        // A short key may have replaced the transform.
        Component* component = filling.movedObject ? &filling.movedObject->GetTransform() : filling.component;
        // The reader is shared by all components, so it must be told the current object before
        // each Fill.
        filler.SetCurrent(component->GetObject());
        filler.Fill(component->GetType(), component, *filling.node);
        FieldsChanged(*component);
    }
    for (const Setting& setting : settings)
        if (setting.shortKey.empty())
            for (const JsonMember& member : setting.node->Members())
                Set(*setting.object, member, filler);
}

// "Label:Text.color", "Label.active"
void TemplateBuilder::Set(SceneObject& object, const JsonMember& member, ContentReader& filler) {
    std::string_view name = member.name;
    size_t dot = name.rfind('.');
    size_t colon = name.find(':');
    // In "Label:Text.color" the colon is at 5 and the dot at 10, which gives the path "Label", the
    // class "Text" and the field "color". "Label.active" has no colon and sets the object itself.
    // An empty path, as in ".active", means the object that has the "set".
    std::string_view path = name.substr(0, std::min(colon, dot));
    Transform* target = path.empty() ? &object.GetTransform() : object.GetTransform().Find(path);
    if (!target || dot == std::string_view::npos) {
        host.ErrorAt(member.value, "there is no '" + std::string(path) + "' to set '" + member.name + "'");
        return;
    }
    std::string_view field = name.substr(dot + 1);
    if (colon == std::string_view::npos) {
        if (!SetOwn(target->GetObject(), field, member.value))
            host.ErrorAt(member.value, "an object has no '" + std::string(field) + "'");
        return;
    }
    std::string_view className = name.substr(colon + 1, dot - colon - 1);
    const Type* type = Type::Find(className);
    // An unknown class and a missing component end in the same error. If several match, the first
    // is changed.
    std::vector<Component*> known = type ? Named(target->GetObject(), *type) : std::vector<Component*>();
    if (known.empty()) {
        host.ErrorAt(member.value, "'" + std::string(path) + "' has no " + std::string(className));
        return;
    }
    filler.SetCurrent(target->GetObject());
    // Fill expects an object with members, so the single value is wrapped in one. The line numbers
    // are copied to let errors point to the original text.
    JsonNode one;
    one.line = member.line;
    one.value = std::vector<JsonMember>{{std::string(field), member.line, member.value}};
    filler.Fill(known.front()->GetType(), known.front(), one);
    FieldsChanged(*known.front());
}

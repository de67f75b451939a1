/*
 * Puts together the objects of a scene: empty ones, copies of templates, models, lights and walls,
 * and fills the fields of their components from text. New objects pass through one helper that
 * places them relative to their parent and hands them over to it, so callers get references or
 * pointers that they don't own. What can't be loaded or filled is reported to the build context
 * instead of thrown here.
 */
#include "battle/rooms/builder/SceneBuilder.h"
#include "agents/CHitzoneWithoutOwner.h"
#include "battle/CObjectLayer.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/physics/BoxCollider.h"
#include "platform/render/Light.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/World.h"

namespace SceneBuilder {
// The reference is taken before the move, as `child` is empty afterwards. A turn of 0 keeps the
// rotation that a copied template brings along, while any other turn replaces it on all three
// axes.
static SceneObject& Adopt(SceneObject& parent, std::unique_ptr<SceneObject> child, Vec3 position, float turn) {
    SceneObject& added = *child;
    added.GetTransform().SetLocalPosition(position);
    if (turn != 0)
        added.GetTransform().SetLocalEuler({0, turn, 0});
    parent.AdoptChild(std::move(child));
    return added;
}

SceneObject& Add(SceneObject& parent, std::string_view name, Vec3 position, float turn) {
    auto child = std::make_unique<SceneObject>();
    child->SetName(name);
    return Adopt(parent, std::move(child), position, turn);
}

// Returns null after reporting an unknown path, so callers have to check.
SceneObject* AddCopy(SceneObject& parent, std::string_view path, Vec3 position, float turn, BuildContext& context) {
    auto* original = Content::Load<SceneObject>(path);
    if (!original) {
        context.Error("there is no template '" + std::string(path) + "'", &parent);
        return nullptr;
    }
    std::unique_ptr<SceneObject> copy(CopyTree(*original));
    // The name is what follows the last slash or colon: "a/b:Door" becomes "Door". Without either,
    // find_last_of gives npos, and adding 1 wraps to 0, which keeps the whole path.
    copy->SetName(path.substr(path.find_last_of("/:") + 1));
    return &Adopt(parent, std::move(copy), position, turn);
}

SceneObject* AddModel(SceneObject& parent, std::string_view look, std::string_view recipe, Vec3 position, float turn,
                      BuildContext& context) {
    auto* mesh = Content::Load<Mesh>("model:" + std::string(look) + "/" + std::string(recipe));
    auto* material = Content::Load<Material>("rooms/Stone");
    // Checked before anything is added, so a failure leaves no empty object in the parent.
    if (!mesh || !material) {
        context.Error("there is no model '" + std::string(recipe) + "'", &parent);
        return nullptr;
    }
    SceneObject& object = Add(parent, recipe, position, turn);
    auto* renderer = object.Add<MeshRenderer>();
    renderer->SetMesh(mesh);
    renderer->SetMaterial(material);
    return &object;
}

void AddLight(SceneObject& parent, std::string_view name, Vec3 position, float range, const Color& color,
              float strength, float glow) {
    auto* light = Add(parent, name, position).Add<Light>();
    light->SetRange(range);
    // The alpha of the given color is ignored.
    light->SetColor({color.r, color.g, color.b, 1});
    light->SetStrength(strength);
    light->SetGlow(glow);
}

void AddCandle(SceneObject& parent, std::string_view look, Vec3 position) {
    const LookRecipe* recipe = Recipes::Book().looks.Find(look);
    // Two fallbacks: an unknown look uses the text "candle", and a text that gives no color uses
    // candleLight.
    Color lamp = ContentReader::ParseColor(recipe ? recipe->lamp : "candle").value_or(candleLight);
    AddLight(parent, "lamp", position, 8.5f, lamp, 0.6f, 4.6f);
}

// Only a collider with its hitzone: no renderer is added, so anything to see there has to come
// from another object. `center` is the middle of the box, not its base.
void AddWall(SceneObject& parent, std::string_view name, Vec3 center, Vec3 size) {
    SceneObject& wall = Add(parent, name, center);
    wall.SetLayer(CObjectLayer::StaticGeometry());
    wall.SetTag("SoundStatic");
    wall.Add<BoxCollider>()->SetSize(size);
    wall.Add<CHitzoneWithoutOwner>();
}

// Escapes nothing, so the text must not contain quotes or backslashes if the result goes into
// JSON.
std::string Quoted(std::string_view text) { return "\"" + std::string(text) + "\""; }

std::string List(const std::vector<std::string>& texts) {
    std::string list;
    for (const std::string& text : texts)
        list += (list.empty() ? "" : ", ") + Quoted(text);
    return "[" + list + "]";
}

// Writes the fields as one JSON object and lets the reader fill the component from it. Values are
// inserted as they are, so texts need Quoted and lists need List: "range" with 8.5 and "tag" with
// Quoted("x") give {"range": 8.5, "tag": "x"}. The opening brace comes with the first field, so at
// least one is required.
void Set(Component& component, SceneObject& tree, Fields fields, BuildContext& context) {
    std::string text;
    for (const auto& [name, value] : fields)
        text += (text.empty() ? "{" : ", ") + Quoted(name) + ": " + value;
    std::string why;
    std::optional<JsonNode> node = ParseJson(text + "}", &why, true);
    ContentReader filler(&tree);
    // Without a node there is nothing to fill, and the reason comes from the parser; otherwise it
    // comes from the reader.
    if (!node || !filler.Fill(component.GetType(), &component, *node))
        context.Error(std::string(component.GetType().Name()) + ": " + (node ? filler.Why() : why), &component);
    // Also called after an error.
    FieldsChanged(component);
}
} // namespace SceneBuilder

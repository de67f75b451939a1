/*
 * Builds the object tree of a map island from one table row. The root carries the ground with its
 * light map; everything else hangs below a turned stand, and each prop is a Figure that gets its
 * look and recipe by name. Unknown names are reported, but the build goes on, so that one run
 * shows all of them.
 */
#include "platform/render/figures/MapIsland.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/render/Figure.h"
#include "platform/render/Light.h"
#include "platform/render/LitGround.h"
#include "platform/render/figures/RecipeColors.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(MapIsland, Record)
    FIELDS(look, turn, door, boss, things)
END

Object* MapIsland::OnMake(BuildContext& context) {
    std::unique_ptr<RecipeBook> book = Recipes::Read();
    std::unique_ptr<SceneObject> island = SceneObject::CreateTemplate(Name());
    auto* ground = island->Add<LitGround>();
    if (const LookRecipe* recipe = book->looks.Find(look))
        ground->SetAmbient(recipe->ambient);
    else
        context.Error("unknown look '" + look + "'" + GuessKey(look, book->looks), this);
    // Rotates all props, but not the ground, whose light map is axis-aligned.
    Transform& turntable = SceneObject::Create("Stand", &island->GetTransform()).GetTransform();
    turntable.SetLocalEuler({0, turn, 0});
    // Adds one thing to the stand. The two coordinates of a placed thing are x and z on the floor;
    // the height is given separately.
    auto put = [&](const PlacedThing& one, float height) -> SceneObject& {
        if (!book->figures.Has(one.thing))
            context.Error("unknown recipe '" + one.thing + "'" + GuessKey(one.thing, book->figures), this);
        SceneObject& object = SceneObject::Create(one.thing, &turntable);
        object.GetTransform().SetLocalPosition({one.at.x, height, one.at.y});
        object.GetTransform().SetLocalEuler({0, one.turn, 0});
        object.GetTransform().SetLocalScale({one.size, one.size, one.size});
        auto* figure = object.Add<Figure>();
        figure->SetLook(look);
        figure->SetRecipe(one.thing);
        return object;
    };
    // The ground figure is lowered by its height, so its top is at 0, the height at which door,
    // props and boss are placed.
    put({"Isle", {}, 0, 1}, -floorHeight);
    SceneObject& portal = put({door, {0, 5}, 0, 0.78f}, 0);
    Transform& glow = SceneObject::Create("Shine", &portal.GetTransform()).GetTransform();
    // Relative to the door and thus scaled with it: 0.78 makes this (0, 1.56, -2.34), which puts
    // the light at z = 5 - 2.34 = 2.66 on the stand.
    glow.SetLocalPosition({0, 2, -3});
    auto* light = glow.GetObject().Add<Light>();
    light->SetColor(RecipeColor(*book, "flame"));
    light->SetRange(6);
    light->SetStrength(0.9f);
    for (const PlacedThing& thing : things)
        put(thing, 0);
    // The boss is optional. If the idle clip cannot be loaded, the boss is left out too, as it
    // would stand there without moving.
    if (!boss.thing.empty())
        if (auto* idle = Content::Load<Clip>("clips/figures/Idle")) {
            SceneObject& fighter = put(boss, 0);
            fighter.Get<Figure>()->SetLook(""); // fighters have the same colours everywhere
            fighter.Add<ClipPlayer>()->Add(idle);
        }
    // The caller takes over the island. The book ends with this method, so nothing in the island
    // may keep a reference to it.
    return island.release();
}

/*
 * Turns an authored row into a template during the content build. OnMake makes the root object,
 * hangs a scaled figure with its light below it, repeats this in other colours if the shot flies
 * for both sides, and puts the trail on the unscaled root.
 */
#include "platform/render/figures/ShotLook.h"
#include "platform/content/BuildReport.h"
#include "platform/render/Figure.h"
#include "platform/render/Light.h"
#include "platform/render/Trail.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(ShotLook, Record)
    FIELDS(recipe, colors, size, light, range, strength, glow, glowStrength, trail, trailWidth, trailColor,
           fliesForBoth, huntersLight)
END

Object* ShotLook::OnMake(BuildReport& report) {
    // An unknown recipe is reported, but the template is still made.
    if (!Recipes::Read()->figures.Has(recipe))
        report.Error("no recipe is called '" + recipe + "'");
    std::unique_ptr<SceneObject> shot = SceneObject::CreateTemplate(Name());
    AddShine(AddFigure(*shot, "Look", colors), light);
    if (fliesForBoth) {
        // The change goes into a copy, because the first look keeps the row's own colours.
        ColorNames cold = colors;
        cold.Set("ember", "core");
        AddShine(AddFigure(*shot, "HunterLook", cold), huntersLight);
    }
    if (trail > 0) {
        auto* band = shot->Add<Trail>();
        band->SetTime(trail);
        band->SetWidth(trailWidth);
        band->SetColor(trailColor.value_or(light));
    }
    // Ownership passes to the caller through the plain pointer.
    return shot.release();
}

// The shot's own object keeps its size: what hangs on it must not grow with the picture.
SceneObject& ShotLook::AddFigure(SceneObject& shot, std::string_view name, const ColorNames& names) const {
    SceneObject& look = SceneObject::Create(name, &shot.GetTransform());
    look.GetTransform().SetLocalScale({size, size, size});
    auto* figure = look.Add<Figure>();
    figure->SetLifts(false);
    figure->SetColors(names);
    figure->SetRecipe(recipe);
    return look;
}

void ShotLook::AddShine(SceneObject& look, Color color) const {
    // A range of 0 leaves the look without a Light component, not with one that is dark.
    if (range <= 0)
        return;
    auto* shine = look.Add<Light>();
    shine->SetColor(color);
    shine->SetRange(range);
    shine->SetStrength(strength);
    shine->SetGlow(glow);
    shine->SetGlowStrength(glowStrength);
}

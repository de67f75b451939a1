#pragma once
#include "platform/animation/PoseTarget.h"
#include "platform/render/SkinRenderer.h"
#include "platform/render/figures/RecipeBook.h"

class BuildContext;
struct FigureModel;

// An object attached to a joint of a figure, for example a weapon.
struct CarriedThing {
    DESCRIBED(CarriedThing)
    std::string joint;
    Ref<Transform> thing;
};

// A fighter, a prop or a part of a room, built from a recipe. Clips animate it by key poses. Its joints and markers are
// child objects with the names of the recipe: "Hips", "Muzzle".
class Figure final : public SkinRenderer, public PoseTarget {
    DESCRIBED(Figure)

public:
    ~Figure() override;

    const std::string& Recipe() const { return recipe; }
    void SetRecipe(std::string_view name);
    // Colours for this figure only.
    const ColorNames& Colors() const { return colors; }
    void SetLook(std::string_view name);
    // Whether to apply the recipe's height above the floor. False for projectiles, which set their own height.
    void SetLifts(bool on) { lifts = on; }
    // A joint or marker such as "HandR" or "Gun/Muzzle"; null: unknown.
    Transform* Joint(std::string_view name);
    // Wide outline that shows a state; alpha 0: none.
    void SetOutline(Color color) { outline = color; }

    Mesh* GetMesh() const override;
    std::span<const Ref<Transform>> Bones() const override; // created at the first call, also on a template
    void ApplyPoses(std::span<const PoseWeight> poses) override;
    bool IsSeen() const override { return IsWorking(); }
    void Pose(std::string_view name); // immediately, for icons
    void Collect(DrawList& list) override;
    void CastShadow(RoomLightMap& map) const override;
    const FigureModel& Model() const;
    // Width of its soft shadow in units; smaller while it disappears by shrinking. 0: no soft shadow.
    float ShadowWidth() const;
    // Builds the models of all figures below `whole`, also of inactive ones, so that showing them later doesn't
    // stutter.
    static void Prepare(const SceneObject& whole);

    void OnBuild(BuildContext& context);

protected:
    void OnCreate() override;
    void OnFields() override;

private:
    void MakeJoints();
    void Remake();

    // authored
    std::string recipe;
    std::string look; // of its surroundings: defines the colour names; empty for fighters
    ColorNames colors;
    std::vector<std::string> without;
    std::vector<CarriedThing> carries;
    std::string pose = "idle"; // until a clip plays
    bool lifts = true;         // apply the recipe's height above the floor
    Color outline = Color::clear;

    mutable std::shared_ptr<const FigureModel> model;
    std::vector<Transform*> joints; // in the model's order
    bool isWarning = false;         // in a pose that announces an attack
};

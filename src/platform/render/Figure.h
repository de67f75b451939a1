#pragma once
#include "platform/animation/PoseTarget.h"
#include "platform/render/SkinRenderer.h"
#include "platform/render/figures/RecipeBook.h"

class BuildContext;
struct FigureModel;

// Something that moves with a joint of a figure: a weapon in its hand.
struct CarriedThing {
    DESCRIBED(CarriedThing)
    std::string joint;
    Ref<Transform> thing;
};

// A fighter, a thing or a piece of a room, made from its recipe. Clips turn its joints by key poses.
// Joints and marked places hang below its object under their recipe's names: "Hips", "Muzzle".
class Figure final : public SkinRenderer, public PoseTarget {
    DESCRIBED(Figure)

public:
    ~Figure() override;

    const std::string& Recipe() const { return recipe; }
    void SetRecipe(std::string_view name);
    // What colour names mean on this one alone.
    const ColorNames& Colors() const { return colors; }
    void SetColors(const ColorNames& newColors);
    const std::string& Chapter() const { return chapter; }
    void SetChapter(std::string_view name);
    // As high above its object as the recipe says; no for what flies by itself.
    void SetLifts(bool on) { lifts = on; }
    // A joint or marked place, "HandR" or "Gun/Muzzle"; null when the recipe has none.
    Transform* Joint(std::string_view name);
    // The wider outline that speaks of a state; opacity 0: none.
    void SetOutline(Color color) { outline = color; }

    Mesh* GetMesh() const override;
    std::span<const Ref<Transform>> Bones() const override; // made when first asked, also on a template
    void ApplyPoses(std::span<const PoseWeight> poses) override;
    bool IsSeen() const override { return IsWorking(); }
    void Pose(std::string_view name); // at once, for pictures
    void Collect(DrawList& list) override;
    void CastShadow(RoomLightMap& map) const override;
    const FigureModel& Model() const;
    // Makes the models of all figures in this, also of those that hide: none is left for the moment in which it is
    // seen.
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
    std::string chapter;
    ColorNames colors;
    std::vector<std::string> without;
    std::vector<CarriedThing> carries;
    std::string pose = "idle"; // until a clip moves it
    bool lifts = true;         // as high above the floor as the recipe says
    Color outline = Color::clear;

    mutable std::shared_ptr<const FigureModel> model;
    std::vector<Transform*> joints; // of the model, in its order
    bool isWarning = false;         // winds up an attack
};

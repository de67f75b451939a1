/*
 * Turns a recipe into a drawable model and a tree of joint objects, poses the joints and hands the
 * figure to the draw list and the room's light map. The model is fetched at first use and kept
 * until Remake drops it together with the joints. The model's joint list, joints and bones share
 * one order, so the same index fits all three. Clips and Pose both go through ApplyPoses, which
 * writes the local transforms that Collect later reads as world matrices. The last part checks
 * recipes during the content build, with its own static state.
 */
#include "platform/render/Figure.h"
#include "platform/animation/Hash.h"
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Change.h"
#include "platform/render/DrawList.h"
#include "platform/render/Light.h"
#include "platform/render/RoomLightMap.h"
#include "platform/render/VolumeLooks.h"
#include "platform/render/figures/Recipes.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

DESCRIBE(CarriedThing)
    FIELDS(joint, thing)
END

DESCRIBE(Figure, SkinRenderer)
    FIELDS(recipe, look, colors, without, carries, lifts, pose, outline)
END

Figure::~Figure() = default;

const FigureModel& Figure::Model() const {
    // Remake releases the model, so don't keep the returned reference across a change of recipe,
    // look or fields.
    if (!model)
        model = Recipes::Figure({recipe, look, colors, without});
    return *model;
}

void Figure::Prepare(const SceneObject& whole) {
    for (const Figure* figure : whole.AllInChildren<Figure>(true))
        if (!figure->recipe.empty())
            figure->Model();
}

// A mesh set on the renderer takes precedence over the recipe's. The cast only fits the return
// type: a write through this pointer would change the const model.
Mesh* Figure::GetMesh() const { return mesh ? mesh.Get() : const_cast<Mesh*>(&Model().mesh); }

std::span<const Ref<Transform>> Figure::Bones() const {
    const_cast<Figure*>(this)->MakeJoints();
    return bones;
}

void Figure::OnCreate() {
    // A figure with a single joint, nothing to carry and the idle pose needs no joint objects;
    // Collect then draws it with its own matrix. Joint, Bones and ApplyPoses still create them on
    // demand.
    if (!recipe.empty() && (Model().joints.size() > 1 || !carries.empty() || pose != "idle"))
        MakeJoints();
}

void Figure::OnFields() { Remake(); }

// Each recipe has its own joints.
void Figure::Remake() {
    // A figure that did without joint objects so far stays without them.
    bool hadJoints = !joints.empty();
    for (Transform* joint : joints)
        if (joint->Parent() == &GetTransform())
            Destroy(&joint->GetObject());
    joints.clear();
    bones.clear();
    model.reset();
    if (hadJoints)
        MakeJoints();
}

void Figure::SetRecipe(std::string_view name) {
    if (Change(recipe, name))
        Remake();
}

void Figure::SetLook(std::string_view name) {
    if (Change(look, name))
        Remake();
}

// Joints are scene objects, so that weapons, muzzles and sounds can be attached. A copied figure reuses the copied
// joints.
void Figure::MakeJoints() {
    // Pose and Joint, called below, enter this method again. By then joints is filled, so the
    // nested call ends here.
    if (!joints.empty())
        return;
    const FigureModel& built = Model();
    bones.clear();
    auto find = [](Transform& parent, std::string_view name) -> Transform& {
        for (int i = 0; i < parent.ChildCount(); i++)
            if (parent.Child(i)->GetObject().Name() == name)
                return *parent.Child(i);
        Transform& made = SceneObject::Create(name, &parent).GetTransform();
        made.GetObject().SetLayer(parent.GetObject().Layer());
        return made;
    };
    for (const FigureJoint& joint : built.joints) {
        // Parents must precede their children in the model, because the index refers to joints
        // already added in this loop. With the parents -1, 0, 1 the third joint finds joints[1]; a
        // negative parent means the figure itself.
        Transform& parent = joint.parent < 0 ? GetTransform() : *joints[static_cast<size_t>(joint.parent)];
        joints.push_back(&find(parent, joint.name));
        bones.push_back(joints.back());
    }
    Pose(pose);
    // The thing keeps its local offset, now measured from the joint. Entries with an unknown joint
    // or no thing are skipped.
    for (const CarriedThing& carried : carries)
        if (Transform* joint = Joint(carried.joint); joint && carried.thing)
            carried.thing->SetParent(joint, Keep::Local);
}

Transform* Figure::Joint(std::string_view name) {
    MakeJoints();
    const FigureMarker* marker = Model().FindMarker(name);
    if (!marker)
        return nullptr;
    Transform& joint = *joints[static_cast<size_t>(marker->joint)];
    // A joint is found by its own name. Any other marker becomes a child object of its joint,
    // created at the first request and found by name afterwards.
    if (joint.GetObject().Name() == name)
        return &joint;
    for (int i = 0; i < joint.ChildCount(); i++)
        if (joint.Child(i)->GetObject().Name() == name)
            return joint.Child(i);
    Transform& made = SceneObject::Create(name, &joint).GetTransform();
    made.SetLocalPosition(marker->toJoint.Point({}));
    made.SetLocalRotation(LookRotation(marker->toJoint.Direction({0, 0, 1}), marker->toJoint.Direction({0, 1, 0})));
    return &made;
}

// Poses are blended by adding their differences from the idle pose.
void Figure::ApplyPoses(std::span<const PoseWeight> shares) {
    constexpr int idleName = Hash("idle");
    MakeJoints();
    const FigureModel& built = Model();
    // Each model must contain an idle pose with an entry for every joint: it is the base of the
    // sum below.
    const std::vector<JointPose>& idle = *built.poses.Find(idleName);
    isWarning = false;
    for (const PoseWeight& share : shares)
        isWarning |= share.weight > 0.25f && Contains(built.warningPoses, share.pose);
    // Only the first eight shares are blended, though later ones can still set the warning. An
    // unknown pose stays null and adds nothing, so its share remains idle.
    std::array<const std::vector<JointPose>*, 8> poses{};
    size_t count = std::min(shares.size(), poses.size());
    for (size_t i = 0; i < count; i++)
        poses[i] = built.poses.Find(shares[i].pose);
    for (size_t j = 0; j < joints.size(); j++) {
        // Example for one axis: idle is 10, one pose has 30 at weight 0.5 and another 50 at weight
        // 0.25. The result is 10 + 10 + 10 = 30, and the missing quarter counts as idle.
        JointPose now = idle[j];
        for (size_t i = 0; i < count; i++)
            if (poses[i]) {
                const JointPose& pose = (*poses[i])[j];
                now.turn += (pose.turn - idle[j].turn) * shares[i].weight;
                now.shift += (pose.shift - idle[j].shift) * shares[i].weight;
                now.stretch += (pose.stretch - idle[j].stretch) * shares[i].weight;
            }
        const FigureJoint& joint = built.joints[j];
        Vec3 at = joint.at + now.shift;
        // Without lifts the root loses the recipe's offset but keeps the shift of the pose.
        if (j == 0 && !lifts)
            at = now.shift;
        joints[j]->SetLocalPosition(joint.innerAt + joint.innerTurn * at);
        joints[j]->SetLocalRotation(joint.innerTurn * Euler(joint.turn + now.turn));
        joints[j]->SetLocalScale(now.stretch);
    }
}

void Figure::Pose(std::string_view name) {
    // With the single weight 1 the idle part cancels out, leaving exactly the named pose.
    PoseWeight whole{Hash(name), 1};
    ApplyPoses({&whole, 1});
}

void Figure::Collect(DrawList& list) {
    if (recipe.empty())
        return;
    const Mesh& drawn = *GetMesh();
    const Mat4& toWorld = GetTransform().ToWorld();
    // Poses can move parts beyond the bounds of the mesh, hence the larger factor for a figure
    // with joints.
    if (drawn.positions.empty() || !list.View().Sees(drawn, toWorld, joints.empty() ? 1 : 1.5f))
        return;
    const FigureModel& built = Model();
    VolumeLook shown = LookOf(*this);
    // An outline set from outside wins over the warning.
    if (outline.a > 0)
        shown.line = outline;
    else if (isWarning && !built.isChampion)
        // the warning replaces the outline of a burning enemy, or his attacks would be invisible
        shown.line = built.warningColor;
    // An outline would cover a carried object that is drawn with the room.
    shown.isFigure = built.shadow > 0 || shown.line.a > 0;
    auto matrices = list.AddVolume(drawn, std::max<size_t>(drawn.restPoses.size(), 1), shown, GetMaterial(), &Values());
    // The rest pose leads from the mesh to the joint's space, the joint from there to the world.
    for (size_t i = 0; i < matrices.size(); i++)
        matrices[i] = i < joints.size() ? joints[i]->ToWorld() * drawn.restPoses[i] : toWorld;
    // ApplyPoses never ran for a figure without joints, so the root's offset is taken out here:
    // with a root at height 0.8 the mesh is drawn 0.8 lower.
    if (joints.empty() && !lifts)
        matrices[0] = toWorld * Mat4::Of(-built.joints[0].at, {});
    for (const FigureMarker& marker : built.markers)
        if (marker.name == "Light")
            list.AddCandleGlow(toWorld.Point(marker.toJoint.Point({})), candleLight);
}

float Figure::ShadowWidth() const { return Model().shadow * (joints.empty() ? 1 : joints.front()->LocalScale().x); }

void Figure::CastShadow(RoomLightMap& map) const {
    if (recipe.empty() || !CastsShadows())
        return;
    const FigureModel& built = Model();
    Vec3 at = Position();
    // A figure with a soft shadow ends here, without a box shadow or candles.
    if (built.shadow > 0) {
        if (!map.HasOwnShadows()) // with real shadows, only a weak contact shadow is added
            map.AddShadow({at.x + 0.14f, at.z + 0.12f}, ShadowWidth(), map.HasRealShadows() ? 0.4f : 0.85f);
        return;
    }
    const Bounds& bounds = built.mesh.bounds;
    // This also decides about the candles below.
    if (!built.castsFootprint)
        return;
    Vec3 center = GetTransform().ToWorld().Point(bounds.Center()), size = bounds.Extent() * 2;
    const Transform* parent = GetTransform().Parent();
    if (!parent || !parent->InParents<Figure>()) // carried objects, such as weapons, don't stand on the floor
        map.AddBoxShadow({center.x, center.z}, {size.x, size.z}, GetTransform().Euler().y, bounds.high.y);
    for (const FigureMarker& marker : built.markers)
        if (marker.name == "Light")
            map.AddCandle({at.x, at.z}, candleLight);
}

// --- Content build ---------------------------------------------------------------------------------------------------

static std::unique_ptr<RecipeBook> writtenBook;
// Recipes with their options and carried joints that were already checked, so that equal figures
// report an error only once.
static std::set<std::string> checkedFigures;
static const TextStep forget([](BuildContext&) {
    writtenBook.reset();
    checkedFigures.clear();
});

// True if the figure has parts with this colour name.
static bool HasColor(const std::string& name, FigureRequest request, const FigureModel& made) {
    // Builds the figure again with an unusual colour under this name; if the mesh colours stay
    // equal, no part uses it. The request is a copy, and writtenBook must already be read.
    request.colors.Set(name, "#010203");
    return BuildFigure(*writtenBook, request, nullptr)->mesh.colors != made.mesh.colors;
}

// Checks each use of a recipe, because some colours exist only in certain looks.
void Figure::OnBuild(BuildContext& context) {
    const FigureRequest request{recipe, look, colors, without};
    std::string all = request.Key();
    for (const CarriedThing& carried : carries)
        all += '/' + carried.joint;
    if (recipe.empty() || !checkedFigures.insert(all).second)
        return;
    if (!writtenBook)
        writtenBook = Recipes::Read();
    std::vector<std::string> errors;
    std::unique_ptr<FigureModel> made = BuildFigure(*writtenBook, request, &errors);
    // Relies on the wording of BuildFigure's messages: if their beginnings change, this test must
    // change too.
    const bool isNone = !errors.empty() && (errors[0].starts_with("unknown f") || errors[0].starts_with("unknown l"));
    if (isNone) // unknown figure or look: all other errors follow from it
        errors.resize(1);
    for (const CarriedThing& carried : carries)
        if (!isNone && !made->FindMarker(carried.joint))
            errors.push_back("unknown joint '" + carried.joint + "'");
    for (const auto& [name, meaning] : colors)
        if (!isNone && !HasColor(name, request, *made))
            errors.push_back("no part uses the colour '" + name + "'");
    for (const std::string& error : errors)
        context.Error(recipe + (look.empty() ? ", without a look: " : ", in the look " + look + ": ") + error, this);
}

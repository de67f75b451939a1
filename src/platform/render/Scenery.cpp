/*
 * Shows a room with its door, and tells the light map which shadows and lights belong to it. Model
 * and DoorModel build from the fields at the first request and keep the result, until OnFields
 * drops it after a change. Collect and Illuminate both read these models, so the picture and its
 * light stay in step.
 */
#include "platform/render/Scenery.h"
#include "platform/core/Change.h"
#include "platform/render/DrawList.h"
#include "platform/render/RoomLightMap.h"
#include "platform/render/figures/RecipeColors.h"
#include "platform/render/figures/Recipes.h"
#include "platform/render/figures/RoomModel.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(SceneryShadow)
    FIELDS(at, size, turn, height)
END

DESCRIBE(Scenery, Renderer)
    FIELDS(look, width, depth, seed, hasThings, hasWalls, takesGameShadows, ground, shadows, door, isOpen)
END

void Scenery::OnEnable() {
    Renderer::OnEnable();
    Enter();
}

void Scenery::OnDisable() {
    Renderer::OnDisable();
    Leave();
}

// The models are built again at the next request, so don't keep references to them beyond this
// call.
void Scenery::OnFields() {
    model.reset();
    doorModel.reset();
    doorBones.clear();
}

void Scenery::SetLook(std::string_view name) {
    if (Change(look, name))
        OnFields();
}

const RoomModel& Scenery::Model() const {
    if (!model)
        model = Recipes::Room({look, width, depth, static_cast<uint32_t>(seed), hasThings, hasWalls, ground});
    return *model;
}

const FigureModel* Scenery::DoorModel() const {
    // Without a door this stays null, which callers must check.
    if (!doorModel && door != DoorKind::None)
        doorModel = Recipes::Figure({EnumName(door), look, {}, {}});
    return doorModel.get();
}

void Scenery::Prepare() const {
    Model();
    DoorModel();
}

// Taken from the built room and not from the field, so the first call may build the model.
float Scenery::Depth() const { return Model().depth; }

Vec3 Scenery::Ambient() const { return Model().ambient; }

Rect Scenery::Area() const {
    Vec3 at = Position();
    // The position is the middle of the near side: at x = 0, a width of 10 reaches from -5 to 5,
    // and the room extends towards larger z.
    return {at.x - width / 2, at.z, width, Depth()};
}

float Scenery::Floor() const { return Position().y; }

static constexpr float doorFromFar = 1.1f;

// How far a bone of the ground is from its rest position.
static float Swing(size_t bone) {
    constexpr float width = 0.14f, speed = 1.7f;
    // Bone 0 never moves, so what hangs on it stays still. The others sway by up to 0.14, each
    // shifted in phase from its neighbour.
    return bone == 0 ? 0 : width * std::sin(Time::SinceLevelLoad() * speed + static_cast<float>(bone) * 2.1f);
}

void Scenery::Collect(DrawList& list) {
    const RoomModel& built = Model();
    const Mat4& toWorld = GetTransform().ToWorld();
    VolumeLook flat;
    flat.isRaised = false;
    auto ground = list.AddVolume(built.ground, RoomModel::groundBones, flat);
    // The sway is applied before toWorld, so it follows the room's own x axis.
    for (size_t i = 0; i < ground.size(); i++)
        ground[i] = toWorld * Mat4::Of({Swing(i), 0, 0}, {});
    if (!built.pieces.positions.empty())
        list.AddVolume(built.pieces, 1, {})[0] = toWorld;
    if (const FigureModel* shown = DoorModel()) {
        // The door stands 1.1 in front of the far end: at z = 10.9 in a room 12 deep.
        const Mat4 doorToWorld = toWorld * Mat4::Of({0, 0, built.depth - doorFromFar}, {});
        // The pose is computed once and kept. A change of isOpen shows only after doorBones has
        // been cleared.
        if (doorBones.empty())
            doorBones = shown->PoseMatrices(isOpen ? "idle" : "closed");
        auto matrices = list.AddVolume(shown->mesh, doorBones.size(), {});
        for (size_t i = 0; i < matrices.size(); i++)
            matrices[i] = doorToWorld * doorBones[i];
    }
    for (const Vec3& candle : built.candles)
        list.AddCandleGlow(toWorld.Point(candle), built.lamp);
}

// Tuned by eye: widths in units, strengths 0..1.
void Scenery::Illuminate(RoomLightMap& map) const {
    const RoomModel& built = Model();
    Vec3 at = Position();
    // Offsets are added to the position alone; rotation and scale of the transform have no effect
    // on the light, as in Area.
    Vec2 corner{at.x, at.z};
    float side = built.width / 2, depth = built.depth;
    auto wall = [&](Vec2 center, Vec2 size, float strength) {
        map.AddRectangle(corner + center, size, 0, 1.2f, strength);
    };
    // Shadow strips along the left, far and right walls. The first is 5.2 wide, so with side = 5
    // it covers x from -7 to -1.8. The extra 4 in length puts the soft ends outside the room.
    wall({-side + 0.6f, depth / 2}, {2 * 2.6f, depth + 4}, 0.5f);
    wall({0, depth - 1}, {built.width + 4, 2 * 2.4f}, 0.45f);
    wall({side - 0.4f, depth / 2}, {2 * 1.4f, depth + 4}, 0.35f);
    // Reaches 12 units past the room and so beyond the map's margin of 10, which keeps the soft
    // edge out of the map.
    if (darkness > 0)
        map.AddRectangle(corner + Vec2{0, depth / 2}, {built.width + 24, depth + 24}, 0, 1, darkness);
    // These boxes come with the room's recipe, the next ones from the component's fields.
    for (const RoomModel::Footprint& box : built.footprints)
        map.AddBoxShadow(corner + box.center, box.size, box.turn, box.height);
    for (const SceneryShadow& box : shadows)
        map.AddBoxShadow(corner + box.at, box.size, box.turn, box.height);
    for (const Vec3& candle : built.candles)
        map.AddCandle(corner + Vec2{candle.x, candle.z}, built.lamp);
    map.AddMoonlight(corner + Vec2{0, depth / 2}, 38);
    for (const auto& [position, color] : built.windows)
        map.AddLight(corner + position, 3.4f, color, 0.55f);
    if (door != DoorKind::None && isOpen) {
        Color light = RecipeColor(Recipes::Book(), door == DoorKind::PortalBoss    ? "ember"
                                                   : door == DoorKind::PortalExtra ? "holy"
                                                                                   : "flame");
        // Both rectangles begin at the door and reach 7 and 11 units into the room: 3.5 and 5.5
        // are half their lengths. They overlap near the door, where the light is brightest.
        map.AddRectangle(corner + Vec2{0, depth - doorFromFar - 3.5f}, {4.4f, 7}, 0, 2.5f, 0.9f, light);
        map.AddRectangle(corner + Vec2{0, depth - doorFromFar - 5.5f}, {4.6f, 11}, 0, 2.5f, 0.6f, light);
    }
}

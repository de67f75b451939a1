/*
 * Assembles a border from models, lights and door templates, and hands it over to the level when
 * it is complete. OnBuild creates each variant as a part of its own below this object: far ends
 * that differ in windows and doors, two near walls, and a left and a right side for each depth.
 * Within a part, pieces are placed relative to the part's origin, and the recipe of the look
 * supplies most model names. The part's component is added last and goes into the matching list of
 * the border.
 */
#include "battle/rooms/builder/CRoomBorderBuilder.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomTilingEnviroment.h"
#include "battle/rooms/CRoomTilingEnviromentPartSide.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "battle/rooms/builder/FloorTiles.h"
#include "battle/rooms/builder/SceneBuilder.h"
#include "platform/animation/Animator.h"
#include "platform/content/BuildContext.h"
#include "platform/render/Figure.h"
#include "platform/render/figures/RecipeColors.h"
#include "platform/render/figures/Recipes.h"
#include "platform/text/Format.h"

DESCRIBE(CRoomBorderBuilder, Component)
    FIELDS(look)
END

// Pieces are three units long; walls stand a little inside the room's edge.
constexpr float piece = 3, inside = 0.4f, fromFar = 1.1f, doorWidth = 6.2f;
constexpr float postsOutside = 0.2f; // so far that they don't hide a hero who walks along the side wall
constexpr float bay = 2.64f;         // narrow enough that the side walls hide no window

static SceneObject& AddPart(SceneObject& border, std::string_view name) {
    SceneObject& part = SceneBuilder::Add(border, name);
    part.Add<CMeshBaker>();
    return part;
}

// Returns a reference, so an unknown look needs an empty recipe that outlives the call; hence the
// static one.
static const LookRecipe& RecipeOf(const std::string& look) {
    static const LookRecipe none;
    const LookRecipe* found = Recipes::Book().looks.Find(look);
    return found ? *found : none;
}

// The far wall: a door between coloured windows.
CRoomTilingEnviromentPartUpper* CRoomBorderBuilder::AddUpper(std::string_view name, std::string_view front,
                                                             std::string_view door, ETilableUpperPartType type,
                                                             ESerializedSound sound, BuildContext& context) {
    SceneObject& part = AddPart(GetObject(), name);
    constexpr std::string_view glasses[] = {"glassA", "glassB", "glassC"};
    size_t window = 0;
    // The first bay is centred at 3.1 + 1.32 = 4.42, so that its inner edge touches the doorway;
    // the next ones follow at 7.06 and 9.7, as far as the floor's width allows. Each is built on
    // both sides of the door.
    for (float x = doorWidth / 2 + bay / 2; x < FloorTiles::width / 2; x += bay)
        for (float sign : {-1.0f, 1.0f}) {
            // No further bay fits after this one. The outermost bays keep the usual front even if
            // the caller asks for another.
            bool isOutermost = x + bay > FloorTiles::width / 2;
            const std::string& usual = RecipeOf(look).front;
            if (SceneObject* wall =
                    SceneBuilder::AddModel(part, look, isOutermost || front.empty() ? std::string_view(usual) : front,
                                           {x * sign, 0, -fromFar}, 0, context))
                wall->GetTransform().SetLocalScale({bay / piece, 1, 1});
            // The counter runs across both sides: the first pair gets glassA and glassB, the
            // second glassC and glassA. The two sides therefore don't mirror each other.
            const std::string_view glass = glasses[window++ % 3];
            SceneBuilder::AddLight(part, glass, {x * sign, 0, -fromFar - 1.6f}, 1.7f,
                                   RecipeColor(Recipes::Book(), glass, look), 0.55f, 0);
        }
    SceneObject* doorway = SceneBuilder::AddCopy(part, door, {0, 0, -fromFar}, 0, context);
    // Without a doorway, the part gets no component and its entry in upperProps is null.
    if (!doorway)
        return nullptr;
    doorway->SetName("Door");
    if (auto* portal = doorway->Get<Figure>()) {
        // The boss door uses the recipe with the same name plus "Boss", so a look needs both.
        portal->SetRecipe(RecipeOf(look).portal + (type == ETilableUpperPartType::Boss ? "Boss" : ""));
        portal->SetLook(look);
    }
    // The entry may be null if the template has no Animator; CRoomTilingEnviromentPartUpper skips
    // such entries.
    std::vector<Ref<Animator>> doors{doorway->Get<Animator>()};
    if (type == ETilableUpperPartType::ExtraRoomEntrance)
        if (SceneObject* blue =
                SceneBuilder::AddCopy(part, "rooms/doors/PortalExtra", {blueDoor, 0, -fromFar - 0.4f}, 0, context)) {
            blue->SetName("Blue");
            blue->GetTransform().SetLocalScale({0.7f, 0.7f, 0.7f});
            // Sharing one list with the main door makes both open and reset together.
            doors.push_back(blue->Get<Animator>());
        }
    auto* end = part.Add<CRoomTilingEnviromentPartUpper>();
    end->Compose(type, std::move(doors), sound);
    return end;
}

// Varies position and rotation, so that the plants behind the walls don't form a grid.
void CRoomBorderBuilder::AddBeyond(SceneObject& part, Vec3 position, int number, BuildContext& context) {
    // Derived from the number instead of a random value, so each build gives the same result. Both
    // offsets run through -3 to 3 in a different order and repeat after 7 plants, while the turn
    // goes on changing. Number 1 gives x = 2 and z = 0, so the plant moves by 1.1 to the right and
    // turns by 77 degrees.
    float x = static_cast<float>(number * 5 % 7) - 3, z = static_cast<float>(number * 3 % 7) - 3;
    if (SceneObject* plant =
            SceneBuilder::AddModel(part, look, RecipeOf(look).beyond, position + Vec3{x * 0.55f, 0, z * 0.5f},
                                   static_cast<float>(number * 77 % 360), context))
        plant->SetName("beyond");
}

CRoomTilingEnviromentPartBase* CRoomBorderBuilder::AddBottom(std::string_view name, bool hasPosts,
                                                             BuildContext& context) {
    SceneObject& part = AddPart(GetObject(), name);
    // Positions are the middles of the pieces, so the first one lies half a piece inside the left
    // edge.
    for (float x = -FloorTiles::width / 2 + piece / 2; x < FloorTiles::width / 2; x += piece)
        SceneBuilder::AddModel(part, look, RecipeOf(look).wall, {x, 0, inside}, 0, context);
    if (hasPosts)
        for (float x : {-piece, piece})
            SceneBuilder::AddModel(part, look, "Post", {x, 0, inside}, 0, context);
    // Another first number shifts the pattern, so the plants behind the two near walls differ. It
    // keeps counting from row to row, which also makes the rows differ.
    int number = hasPosts ? 2 : 0;
    for (float z : {-5.5f, -10.5f, -15.5f, -20.5f})
        for (float x = -12; x <= 12; x += 6, number++)
            AddBeyond(part, {x, 0, z}, number, context);
    return part.Add<CRoomTilingEnviromentPartBase>();
}

// The wall with its posts and candles, and what grows behind it.
CRoomTilingEnviromentPartSide* CRoomBorderBuilder::AddSide(ERoomSizeY size, bool isLeft, BuildContext& context) {
    const auto length = static_cast<float>(SGridNodeStatic::CovertToUnits(size));
    SceneObject& part = AddPart(GetObject(), Format(isLeft ? "Left {0}" : "Right {0}", length));
    // The part's origin lies on the room's edge. On the left, outwards is -1, so the wall moves by
    // 0.4 to the right, into the room, and turns by -90 degrees; on the right all signs are
    // reversed.
    float outwards = isLeft ? -1.0f : 1.0f, turn = 90 * outwards, x = -inside * outwards;
    for (float z = piece / 2; z < length; z += piece)
        SceneBuilder::AddModel(part, look, RecipeOf(look).wall, {x, 0, z}, turn, context);
    // The odd quarters get a lamp with a candle, the middle a plain post: a length of 40 has lamps
    // at 10 and 30 and a post at 20.
    for (int quarter = 1; quarter < 4; quarter++) {
        const float z = length * static_cast<float>(quarter) / 4, across = postsOutside * outwards;
        bool isLit = quarter % 2 == 1;
        SceneBuilder::AddModel(part, look, isLit ? "Lamp" : "Post", {across, 0, z}, turn, context);
        if (isLit)
            SceneBuilder::AddCandle(part, look, {across, 3.6f, z});
    }
    // The row continues past the far end: a length of 30 gives six plants, at 2 to 37 before they
    // are varied. The right side counts from 3, so it doesn't repeat the left one.
    for (int i = 0; 7 * i < length + 6; i++)
        AddBeyond(part, {outwards * 6.2f, 0, 7 * static_cast<float>(i) + 2}, isLeft ? i : i + 3, context);
    auto* side = part.Add<CRoomTilingEnviromentPartSide>();
    side->SetLength(size);
    return side;
}

void CRoomBorderBuilder::OnBuild(BuildContext& context) {
    auto* level = GetTransform().Root().InChildren<CLevelController>(true);
    // Tested before anything is built, as the border would have no owner.
    if (!level)
        return context.Error("the border needs a CLevelController", this);
    using Door = ETilableUpperPartType;
    using Heard = ESerializedSound;
    auto border = std::make_unique<CRoomTilingEnviroment>();
    border->upperProps = {
        AddUpper("Chapel", "", "rooms/doors/Portal", Door::Standard, Heard::BarnDoorOpen, context),
        AddUpper("Niches", RecipeOf(look).niche, "rooms/doors/Portal", Door::Standard, Heard::BarnDoorOpen, context),
        AddUpper("Burning", "", "rooms/doors/PortalBoss", Door::Boss, Heard::BarnDoorOpen, context),
        AddUpper("Blue", "", "rooms/doors/Portal", Door::ExtraRoomEntrance, Heard::PortalDoorOpen, context)};
    border->bottomProps = {AddBottom("Wall", false, context), AddBottom("Gate", true, context)};
    for (bool isLeft : {true, false})
        for (ERoomSizeY size : {ERoomSizeY::_30, ERoomSizeY::_42, ERoomSizeY::_60})
            (isLeft ? border->leftProps : border->rightProps).push_back(AddSide(size, isLeft, context));
    // The motes are optional; without them the border is handed over with no effects holder set
    // here.
    if (Transform* motes = GetTransform().Find("Motes"))
        border->effectsHolder = &motes->GetObject();
    level->SetBorder(std::move(border));
}

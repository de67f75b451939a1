/*
 * Assembles the walls that a chapter's rooms share as named parts below the component's object,
 * then stores references to them in the CLevelController found under the scene's root. OnBuild
 * drives this: each kind of part comes from its own Add method, which places models by the recipes
 * of the authored look and adds the tiling component through which the controller refers to the
 * part. The parts have to exist first, as the references are paths spelled from the same names
 * that the Add methods give.
 */
#include "battle/rooms/kit/CBorderKit.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomTilingEnviromentPartSide.h"
#include "battle/rooms/CRoomTilingEnviromentPartUpper.h"
#include "battle/rooms/kit/Furnish.h"
#include "platform/content/BuildReport.h"
#include "platform/render/figures/RecipeColors.h"
#include "platform/render/figures/Recipes.h"
#include "platform/text/Format.h"

DESCRIBE(CBorderKit, Component)
    FIELDS(look)
END

// Pieces are three units long; walls stand a little inside the room's edge.
constexpr float piece = 3, width = 24, inside = 0.4f, fromFar = 1.1f, doorWidth = 6.2f;
constexpr float bay = 2.64f; // so narrow that no side wall hides a window

// Each part carries a baker of its own, which takes in the models put below that part.
static SceneObject& AddPart(SceneObject& border, std::string_view name) {
    SceneObject& part = Furnish::Add(border, name);
    part.Add<CMeshBaker>();
    return part;
}

// An unknown look yields a shared empty recipe; it is static so that the returned reference stays
// valid.
static const RoomRecipe& RecipeOf(const std::string& look) {
    static const RoomRecipe none;
    const RoomRecipe* found = Recipes::Book().rooms.Find(look);
    return found ? *found : none;
}

// The chapel: coloured windows on both sides of the door.
SceneObject& CBorderKit::AddUpper(std::string_view name, std::string_view front, std::string_view door,
                                  BuildReport& report) {
    SceneObject& part = AddPart(GetObject(), name);
    constexpr std::string_view glasses[] = {"glassA", "glassB", "glassC"};
    size_t window = 0;
    // Centres lie at 4.42, 7.06 and 9.7: half the door plus half a bay, then a bay at a time. The
    // next, 12.34, is past the half width of 12, so each side gets three.
    for (float x = doorWidth / 2 + bay / 2; x < width / 2; x += bay)
        for (float sign : {-1.0f, 1.0f}) {
            // True only for the centre at 9.7, as 9.7 + 2.64 exceeds 12. That bay keeps the usual
            // front, so a special front fills the inner two on each side.
            bool isOutermost = x + bay > width / 2;
            const std::string& usual = RecipeOf(look).front;
            // A piece is three units long and is squeezed to 0.88 of that to fit its bay. If no
            // model comes back, the light is still added.
            if (SceneObject* wall =
                    Furnish::AddModel(part, look, isOutermost || front.empty() ? std::string_view(usual) : front,
                                      {x * sign, 0, -fromFar}, 0, report))
                wall->GetTransform().SetLocalScale({bay / piece, 1, 1});
            // The count runs on over both sides, left first: A and B, then C and A, then B and C.
            // So the two windows of a pair take different glasses.
            Furnish::AddLight(part, {x * sign, 0, -fromFar - 1.6f}, 1.7f,
                              RecipeColor(Recipes::Book(), glasses[window++ % 3], look), 0.55f, 0);
        }
    if (SceneObject* way = Furnish::AddCopy(part, door, {0, 0, -fromFar}, 0, report)) {
        // The "#Door:Animator" reference in OnBuild needs this name, while a copy comes under its
        // template's. Without a door the part gets no CRoomTilingEnviromentPartUpper, and OnBuild
        // then sets nothing on it.
        way->SetName("Door");
        part.Add<CRoomTilingEnviromentPartUpper>();
    }
    return part;
}

// What grows behind the walls stands not in a row, and no two neighbours are alike.
void CBorderKit::AddBeyond(SceneObject& part, Vec3 place, int number, BuildReport& report) {
    // Repeatable scatter instead of chance: both remainders run from 0 to 6, shifted to -3 to 3.
    // Number 1 gives x 2 and z 0, so it moves by 1.1 and 0 and turns by 77 degrees; number 2 moves
    // by 0 and 1.5 and turns by 154.
    float x = static_cast<float>(number * 5 % 7) - 3, z = static_cast<float>(number * 3 % 7) - 3;
    Furnish::AddModel(part, look, RecipeOf(look).beyond, place + Vec3{x * 0.55f, 0, z * 0.5f},
                      static_cast<float>(number * 77 % 360), report);
}

SceneObject& CBorderKit::AddBottom(std::string_view name, bool hasPosts, BuildReport& report) {
    SceneObject& part = AddPart(GetObject(), name);
    // Eight pieces with centres from -10.5 to 10.5. Their joints fall on multiples of three, which
    // is where the posts at -3 and 3 stand.
    for (float x = -width / 2 + piece / 2; x < width / 2; x += piece)
        Furnish::AddModel(part, look, RecipeOf(look).wall, {x, 0, inside}, 0, report);
    if (hasPosts)
        for (float x : {-piece, piece})
            Furnish::AddModel(part, look, "Post", {x, 0, inside}, 0, report);
    // Another start shifts the scatter, so that the growth behind the two near walls differs. The
    // number runs on through all four rows of five.
    int number = hasPosts ? 2 : 0;
    for (float z : {-5.5f, -10.5f, -15.5f, -20.5f})
        for (float x = -12; x <= 12; x += 6, number++)
            AddBeyond(part, {x, 0, z}, number, report);
    part.Add<CRoomTilingEnviromentPartBase>();
    return part;
}

// The wall with its posts and candles, and what grows behind it.
SceneObject& CBorderKit::AddSide(float length, bool isLeft, BuildReport& report) {
    // OnBuild refers to these parts by names such as "Left 30", so the format and its lists must
    // agree.
    SceneObject& part = AddPart(GetObject(), Format(isLeft ? "Left {0}" : "Right {0}", length));
    // The part's origin is the room's edge. On the left, outwards is -1, which puts the wall at x
    // = 0.4, inside the room, and the growth at -6.2, outside it.
    float outwards = isLeft ? -1.0f : 1.0f, turn = 90 * outwards, x = -inside * outwards;
    for (float z = piece / 2; z < length; z += piece)
        Furnish::AddModel(part, look, RecipeOf(look).wall, {x, 0, z}, turn, report);
    // Lamps with candles stand at the first and third quarter and a bare post in the middle: for a
    // length of 30 at 7.5, 22.5 and 15.
    for (int quarter = 1; quarter < 4; quarter++) {
        float z = length * static_cast<float>(quarter) / 4;
        bool isLit = quarter % 2 == 1;
        Furnish::AddModel(part, look, isLit ? "Lamp" : "Post", {x, 0, z}, turn, report);
        if (isLit)
            Furnish::AddCandle(part, look, {x, 3.6f, z});
    }
    // Growth runs on past the far end: a length of 30 gives six plants, at z from 2 to 37 before
    // their scatter. The offset of 3 keeps the right side from repeating the left.
    for (int i = 0; 7 * i < length + 6; i++)
        AddBeyond(part, {outwards * 6.2f, 0, 7 * static_cast<float>(i) + 2}, isLeft ? i : i + 3, report);
    Furnish::Set(*part.Add<CRoomTilingEnviromentPartSide>(), part, {{"length", Furnish::Quoted("_" + ToText(length))}},
                 report);
    return part;
}

void CBorderKit::OnBuild(BuildReport& report) {
    // Lists the second door only if the part already has a child "Blue", so it must run after that
    // door was added.
    auto upper = [&](SceneObject& part, std::string_view type, std::string_view sound) {
        std::vector<std::string> doors{"#Door:Animator"};
        if (part.GetTransform().Find("Blue"))
            doors.push_back("#Blue:Animator");
        if (auto* end = part.Get<CRoomTilingEnviromentPartUpper>())
            Furnish::Set(*end, part,
                         {{"partType", Furnish::Quoted(type)},
                          {"roomExitOpenAnim", Furnish::List(doors)},
                          {"exitOpenSound", Furnish::Quoted(sound)}},
                         report);
    };
    upper(AddUpper("Chapel", "", "rooms/doors/Portal", report), "Standard", "BarnDoorOpen");
    upper(AddUpper("Niches", RecipeOf(look).niche, "rooms/doors/Portal", report), "Standard", "BarnDoorOpen");
    upper(AddUpper("Burning", "", "rooms/doors/PortalBoss", report), "Boss", "BarnDoorOpen");
    SceneObject& twoDoors = AddUpper("Blue", "", "rooms/doors/Portal", report);
    if (SceneObject* blue =
            Furnish::AddCopy(twoDoors, "rooms/doors/PortalExtra", {blueDoor, 0, -fromFar - 0.4f}, 0, report)) {
        blue->SetName("Blue");
        blue->GetTransform().SetLocalScale({0.7f, 0.7f, 0.7f});
    }
    upper(twoDoors, "ExtraRoomEntrance", "PortalDoorOpen");
    AddBottom("Wall", false, report);
    AddBottom("Gate", true, report);
    for (bool isLeft : {true, false})
        for (float length : {30.0f, 42.0f, 60.0f})
            AddSide(length, isLeft, report);

    Transform& root = GetTransform().Root();
    auto* level = root.GetObject().InChildren<CLevelController>(true);
    // The parts above are built even without a level; only the handing over is left out.
    if (!level)
        return report.Error("the border belongs to no level", this);
    // Paths start at the root's tree: under an object named Border, the first reads
    // "#Border/Chapel:CRoomTilingEnviromentPartUpper".
    std::string here = "#" + std::string(GetObject().Name()) + "/";
    auto parts = [&](std::string_view type, std::initializer_list<std::string_view> names) {
        std::vector<std::string> all;
        for (std::string_view name : names)
            all.push_back(here + std::string(name) + ":CRoomTilingEnviromentPart" + std::string(type));
        return Furnish::List(all);
    };
    // The names must be exactly those given to the parts above. None of the Add methods makes
    // "Motes", so the border's object has to bring that child itself.
    Furnish::Set(*level, root.GetObject(),
                 {{"tilingEnviro", "{\"upperProps\": " + parts("Upper", {"Chapel", "Niches", "Burning", "Blue"}) +
                                       ", \"bottomProps\": " + parts("Base", {"Wall", "Gate"}) +
                                       ", \"leftProps\": " + parts("Side", {"Left 30", "Left 42", "Left 60"}) +
                                       ", \"rightProps\": " + parts("Side", {"Right 30", "Right 42", "Right 60"}) +
                                       ", \"effectsHolder\": " + Furnish::Quoted(here + "Motes") + "}"}},
                 report);
}

/*
 * Builds the scene object of one room from its row: scenery, walls, obstacles, traps, enemies and
 * at last the controller that refers to them. AssignFights has to run before Build, because it
 * fills the list of taken fights that Build places. The steps share lists: obstacles and trap
 * spots decide where enemies may stand, while listeners and customs collect paths for the
 * controller. Problems go through Refuse, with the room's name. Build returns a summary of the
 * room for ChapterCheck.
 */
#include "battle/rooms/builder/RoomBuilder.h"
#include "ai/CEnemySpawn.h"
#include "ai/CEnemySpawnCollection.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/grid/CTileBasedGrid.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "battle/rooms/CRoomControllerExtra.h"
#include "battle/rooms/CRoomControllerExtraEntrance.h"
#include "battle/rooms/CRoomControllerTrap.h"
#include "battle/rooms/CRoomControllerTutorialFirstFightRoom.h"
#include "battle/rooms/CRoomControllerTutorialStartRoom.h"
#include "battle/rooms/IRoomListener.h"
#include "battle/rooms/builder/CChapterRoomsBuilder.h"
#include "battle/rooms/builder/CRoomBorderBuilder.h"
#include "battle/rooms/builder/CRoomFight.h"
#include "battle/rooms/builder/SafeSpot.h"
#include "battle/rooms/builder/SceneBuilder.h"
#include "battle/traps/CTrapMovingBase.h"
#include "battle/traps/CTrapRotatingLaser.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAi.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Threads.h"
#include "platform/navigation/NavMesh.h"
#include "platform/physics/BoxCollider.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Scenery.h"
#include "platform/render/figures/Recipes.h"
#include "platform/text/Format.h"

// Limits for fighters, a little inside the walls, so that they never leave the room's grid.
constexpr float side = 11, nearWall = 1, farWall = 1.5f;
constexpr float doorway = 3; // distance of entrance and exit from the ends of the room
// The goal of a trap room stands this far before the far end, at z = 32 in a room 40 deep.
constexpr float goalFromEnd = 8;
// The search for free positions keeps slightly more than both distances, so that rounding can't
// make AddFight refuse what it found.
constexpr float fromEntrance = 12, apart = 2.5f; // minimum distance of enemies from the entrance, and from each other

// Spawns and positions are copies of the row's lists: they are completed here and later, while the
// row stays as it was written.
RoomBuilder::RoomBuilder(const CRoomDefinition& row, SceneObject& rooms, Vec3 position, BuildContext& context)
    : row(row), kind(Type::Find(row.controller)),
      room(*SceneBuilder::AddCopy(rooms, "rooms/Room", position, 0, context)), context(context), spawns(row.spawns),
      ground(row.ground, row.mirror), walkers(row.walkers), shooters(row.shooters), immobile(row.immobile) {
    room.SetName(row.Name());
    context.SetOrigin(room, row);
    decorations = &room.GetTransform().Find("Decorations")->GetObject();
    encounters = row.encounters;
    // From here on there is at least one encounter. In a room 40 deep, the usual one is at z = 29.
    if (encounters.empty())
        encounters = {{0, row.depth - 11}};
    if (row.rounds[0] > row.rounds[1])
        Refuse(Format("its 'rounds' end with {1}, before their start {0}", row.rounds[0], row.rounds[1]));
    // A fight without its own rounds or events takes those of the room. AddFight and ChapterCheck
    // need both to be filled in.
    for (SRoomSpawns& fight : spawns) {
        if (fight.rounds[0] == 0)
            fight.rounds = row.rounds;
        if (fight.arenaEvent == EArenaEvent::None)
            fight.arenaEvent = row.Events();
    }
}

// Callers that can't continue write "return Refuse(...)", the others go on with their next check.
void RoomBuilder::Refuse(const std::string& why) const {
    context.Error("Room " + std::string(row.Name()) + ": " + why, &room);
}

// The order matters. Obstacles come before everything that is checked against them, traps before
// the search for free positions, and the controller last, since its fields point to objects by
// path and it needs the complete list of listeners.
ChapterCheck::Room RoomBuilder::Build() {
    AddFloor();
    AddWalls();
    AddGround();
    AddPoints();
    AddObstacles();
    AddTraps();
    AddCustoms();
    AddCreatures();
    fights = &SceneBuilder::Add(room, "Fights");
    // Fights written in the row itself already have positions. Only the taken ones need
    // PlaceEnemies.
    for (const SRoomSpawns& fight : spawns)
        AddFight(fight, Format("{0} to {1}", fight.rounds[0], fight.rounds[1]));
    if (!taken.empty())
        FillEmptyPositions();
    for (const Taken& one : taken) {
        spawns.push_back(PlaceEnemies(*one.fight));
        // Replaces the fight's own rounds with the part that this room covers, as found by
        // AssignFights.
        spawns.back().rounds = one.rounds;
        AddFight(spawns.back(), one.fight->Name());
    }
    AddController();

    ChapterCheck::Room walked{std::string(row.Name()), ERoomType::None, row.Events(), !spawns.empty(), {}};
    // A test room keeps the type None, so ChapterCheck doesn't count it for the types of a
    // chapter's rounds.
    if (auto* controller = room.Get<CRoomControllerBase>(); controller && !row.isTestRoom)
        walked.type = controller->RoomType();
    // The number of positions is the number of enemies. ChapterCheck compares these crowds to find
    // the same enemies twice in a row.
    for (const SRoomSpawns& fight : spawns) {
        walked.fights.push_back({fight.rounds, fight.arenaEvent});
        for (const auto& [enemy, positions] : fight.enemies)
            walked.fights.back().crowd[enemy] = positions.size();
    }
    return walked;
}

// --- Scenery ------------------------------------------------------------------------------------------------------

void RoomBuilder::AddFloor() {
    std::string depth = ToText(row.depth);
    // The seed depends only on the row's number, so the scenery is the same in each build.
    SceneBuilder::Set(*decorations->InChildren<Scenery>(true), room,
                      {{"look", SceneBuilder::Quoted(row.look)}, {"depth", depth}, {"seed", ToText(row.number + 1)}},
                      context);
    // Left edge, near edge, width and depth: [-12, 0, 24, 40] for a room 40 deep.
    SceneBuilder::Set(*room.Get<NavMesh>(), room,
                      {{"floor", Format("[-{0}, 0, {1}, {2}]", FloorTiles::width / 2, FloorTiles::width, depth)}},
                      context);
    auto* grid = room.Get<CRoomGrid>();
    SceneBuilder::Set(*grid, room, {{"gridSize", "{\"x\": \"_24\", \"y\": \"_" + depth + "\"}"}}, context);
    grid->Init(); // the checks of the enemies' positions need it
}

void RoomBuilder::AddWalls() {
    constexpr float thick = 2, high = 6;
    SceneObject& walls = SceneBuilder::Add(room, "Walls");
    // The inner faces are at x = -11 and 11: the centre lies half a thickness further out. The
    // extra 4 in length lets the side walls reach past both ends, so the corners have no gap.
    for (float sign : {-1.0f, 1.0f})
        SceneBuilder::AddWall(walls, sign < 0 ? "Left" : "Right", {sign * (side + thick / 2), high / 2, row.depth / 2},
                              {thick, high, row.depth + 4});
    // Reaches from z = -1 to 1, so its inner face is at nearWall.
    SceneBuilder::AddWall(walls, "Near", {0, high / 2, nearWall - thick / 2}, {FloorTiles::width, high, thick});
    SceneBuilder::AddWall(walls, "Far", {0, high / 2, row.depth - farWall + thick / 2},
                          {FloorTiles::width, high, thick});
}

// Water blocks walking, but neither sight nor projectiles.
void RoomBuilder::AddGround() {
    constexpr float high = 0.6f;
    // A room without written ground gets neither a tile grid nor water.
    if (ground.IsEmpty())
        return;
    if (!ground.Covers(row.depth))
        return Refuse("its 'ground' doesn't match its depth");
    // The same rows go to the grid and to the scenery, so that what the player sees matches what
    // the tiles do.
    std::string lines = SceneBuilder::List(ground.Lines());
    SceneBuilder::Set(*room.Add<CTileBasedGrid>(), room, {{"rows", lines}}, context);
    SceneBuilder::Set(*decorations->InChildren<Scenery>(true), room, {{"ground", lines}}, context);
    SceneObject& water = SceneBuilder::Add(room, "Water");
    // The second axis of a Rect is the room's z. The box stands on the floor, hence half its
    // height as the centre.
    for (const Rect& one : ground.WaterRects()) {
        SceneObject& basin = SceneBuilder::Add(water, "Basin", {one.Center().x, high / 2, one.Center().y});
        basin.SetLayer(CObjectLayer::Water());
        basin.Add<BoxCollider>()->SetSize({one.width, high, one.height});
    }
}

// Lets a row name an obstacle by its role, Low, High or Wall, and get the recipe of the room's
// look. Other names, and all names in an unknown look, come back unchanged. The result can refer
// to the argument itself, so the argument must outlive it.
const std::string& RoomBuilder::ModelOf(const std::string& recipe) const {
    const LookRecipe* look = Recipes::Book().looks.Find(row.look);
    if (look)
        for (auto [role, own] : {std::pair("Low", &look->low), {"High", &look->high}, {"Wall", &look->wall}})
            if (recipe == role)
                return *own;
    return recipe;
}

// Each obstacle is recorded in three forms: a collider for the game, a shadow with its exact turn,
// and a Spot without a turn for the distance checks.
void RoomBuilder::AddObstacles() {
    constexpr float high = 3; // high enough to stop projectiles, too
    SceneObject& parent = SceneBuilder::Add(room, "Obstacles");
    std::vector<SceneryShadow> shadows;
    for (const auto& [written, positions] : row.obstacles)
        for (const std::string& recipe = ModelOf(written); const std::vector<float>& written : positions) {
            Vec3 position = row.Position(written);
            float turn = row.Turn(written);
            CheckInside(recipe, position);
            SceneObject* object = SceneBuilder::AddModel(parent, row.look, recipe, position, turn, context);
            // Without a model there are no bounds, so the obstacle gets no collider, shadow or
            // Spot either.
            if (!object)
                continue;
            // The middle of a mesh needn't be at its origin. The rotated centre gives the true
            // middle in the room, which shadows and Spots use.
            const Bounds& bounds = object->Get<MeshRenderer>()->GetMesh()->bounds;
            Vec3 extent = bounds.Extent(), center = object->GetTransform().LocalRotation() * bounds.Center();
            // A child of the turned object, so it takes the bounds without rotation.
            SceneBuilder::AddWall(*object, "Solid", {bounds.Center().x, high / 2, bounds.Center().z},
                                  {extent.x * 2, high, extent.z * 2});
            Vec2 at{position.x + center.x, position.z + center.z};
            shadows.push_back({at, {extent.x * 2, extent.z * 2}, turn, bounds.high.y});
            // Spots are aligned with the axes, so a turn is rounded to a quarter: beyond about 44
            // degrees from the x axis, the sides are swapped. Half sizes of 3 and 1, turned by 90
            // degrees, become 1 and 3.
            bool isAcross = std::abs(std::sin(turn * toRadians)) > 0.7f;
            obstacles.push_back(
                {recipe, {at.x, 0, at.y}, isAcross ? Vec2{extent.z, extent.x} : Vec2{extent.x, extent.z}});
            if (const FigureMarker* light = Recipes::Figure({recipe, row.look, {}, {}})->FindMarker("Light"))
                SceneBuilder::AddCandle(*decorations, row.look, position + light->toJoint.Point({}));
        }
    // Has to come before the next line, which moves the shadows away.
    CheckGaps(shadows);
    decorations->InChildren<Scenery>(true)->SetShadows(std::move(shadows));
    // Encounters and doors are checked after the loop, when all obstacles are known.
    for (const std::vector<float>& written : encounters) {
        const Vec3 position = row.Position(written);
        Check(row.encounters.empty() ? "the usual position of encounters" : "an encounter", position, 2);
        if (!ground.IsDry(position, 1))
            Refuse(Format("an encounter at {0}, {1} is in the water", position.x, position.z));
    }
    Check("the entrance", {0, 0, doorway}, 3);
    Check("the exit", {0, 0, row.depth - doorway}, 3);
}

// --- Positions and obstacles --------------------------------------------------------------------------------------

static bool IsNear(Vec3 position, Vec3 other, Vec2 half, float around) {
    // A square test on each axis, not a circle: with half sizes 1 and 0.5 and a margin of 2, the
    // other must be less than 3 away in x and less than 2.5 in z.
    return std::abs(position.x - other.x) < half.x + around && std::abs(position.z - other.z) < half.y + around;
}

// The reach is half the size of the thing. Measured against the full floor, not the walls: at x =
// 10 a reach of 2 just fits, at 10.5 it doesn't.
void RoomBuilder::CheckInside(const std::string& who, Vec3 position, Vec2 reach) {
    if (std::abs(position.x) + reach.x > FloorTiles::width / 2 || position.z - reach.y < 0 ||
        position.z + reach.y > row.depth)
        Refuse(Format("{0} at {1}, {2} isn't completely inside: the room is {3} wide, around x = 0, and {4} deep", who,
                      position.x, position.z, FloorTiles::width, row.depth));
}

// Compares with the obstacles added so far, so it finds nothing before AddObstacles. Traps aren't
// part of it; IsFree looks at those.
void RoomBuilder::Check(const std::string& who, Vec3 position, float around, Vec2 reach) {
    CheckInside(who, position, reach);
    for (const Spot& obstacle : obstacles) {
        if (IsNear(position, obstacle.at, obstacle.half + reach, around))
            Refuse(Format("{0} at {1}, {2} is too close to {3}", who, position.x, position.z, obstacle.what));
    }
}

// Enemies that only idle and shoot never move.
static bool IsImmobile(EAiId who) {
    const CConfigAi* kind = CResources::GetEnemyConfig(who);
    // An enemy with no states counts as immobile, because all_of is true for an empty list. A boss
    // or an enemy without a config doesn't.
    return kind && !kind->isBoss && std::ranges::all_of(kind->states, [](const auto& state) {
               return state.key == EEnemyStateId::Idle || state.key == EEnemyStateId::RangedAttack;
           });
}

// The hero's shots fly straight, so he couldn't hit an immobile enemy behind an obstacle.
void RoomBuilder::CheckVisibleFromDoor(const std::string& who, Vec3 position) {
    // Walks along the line of fire in steps. The margin makes even the thinnest obstacle 0.6 wide,
    // more than two steps, so a shot straight through it can't be missed.
    constexpr float step = 0.25f, shot = 0.3f;
    const Vec3 door{0, 0, doorway}, offset = position - door;
    for (float gone = 0; gone < Length(offset); gone += step)
        for (const Spot& obstacle : obstacles)
            if (IsNear(door + Normalized(offset) * gone, obstacle.at, obstacle.half, shot))
                return Refuse(Format("{0} at {1}, {2} is hidden from the door by {3}", who, position.x, position.z,
                                     obstacle.what));
}

// Searches on another thread. The build waits for it.
void RoomBuilder::CheckGaps(const std::vector<SceneryShadow>& shadows) const {
    // Without fights there are no enemies to be safe from. The taken fights count as well,
    // although they are placed later.
    if (spawns.empty() && taken.empty())
        return;
    std::vector<BlockedFloor> blocked;
    for (const Rect& water : ground.WaterRects())
        blocked.push_back({water.Center(), {water.width, water.height}});
    for (const SceneryShadow& obstacle : shadows)
        blocked.push_back({obstacle.at, obstacle.size, obstacle.turn});
    // The area between the inner faces of the walls: 22 wide, and 2.5 less than the room's depth.
    const Rect floor{-side, nearWall, 2 * side, row.depth - nearWall - farWall};
    // Both tasks share the result through this pointer, since this method can return before they
    // run.
    auto spot = std::make_shared<std::optional<Vec2>>();
    Threads::Run([=, blocked = std::move(blocked)] { *spot = FindSafeSpot(floor, blocked, {0, doorway}); });
    // Reads the result, so it has to run after the search. It captures the row, the room and the
    // context by reference rather than the builder, so those three must still exist then.
    Threads::RunOnMainThread([=, &row = row, &room = room, &context = context] {
        if (*spot)
            context.Error(Format("Room {0}: walking enemies can't attack the hero at {1}, {2}: close the gap or "
                                 "widen it to 1.7",
                                 row.Name(), (*spot)->x, (*spot)->y),
                          &room);
    });
}

void RoomBuilder::AddPoints() {
    room.GetTransform().Find("Entrance")->SetLocalPosition({0, 0, doorway});
    room.GetTransform().Find("Exit")->SetLocalPosition({0, 0, row.depth - doorway});
    // AddController finds the encounters by these names, so the numbering must be the same in both
    // places.
    for (size_t i = 0; i < encounters.size(); i++)
        SceneBuilder::AddCopy(room, "rooms/Encounter", row.Position(encounters[i]), 0, context)
            ->SetName("Encounter " + ToText(i));
}

// Parts of a trap can be listeners as well, for example a beam.
void RoomBuilder::AddListeners(const SceneObject& object, const std::string& path) {
    // The path is how the controller finds the object later, so each name on it must already be
    // final. A parent comes before its parts in the list.
    if (object.Get<IRoomListener>())
        listeners.push_back(path);
    for (int i = 0; i < object.GetTransform().ChildCount(); i++) {
        const SceneObject& part = object.GetTransform().Child(i)->GetObject();
        AddListeners(part, path + "/" + std::string(part.Name()));
    }
}

static float DistanceToPath(Vec3 position, Vec3 from, Vec3 to) {
    // Projects the position onto the path and clamps it to the ends. Here length is squared, as
    // the projection needs it. On a path from x = 0 to 10, a position at 12 gives 1.2, clamped to
    // 1, so the distance is 2. If both ends are the same, the start is used.
    Vec3 offset = to - from;
    float length = SqrLength(offset);
    return Distance(position, from + offset * (length > 0 ? Clamp01(Dot(position - from, offset) / length) : 0));
}

// Moving traps and beams must leave the doors free. Checks the path between their points.
void RoomBuilder::CheckDoorDistance(const SceneObject& trap) const {
    constexpr float fromDoor = 6;
    const Transform& parts = trap.GetTransform();
    for (Vec3 door : {Vec3{0, 0, doorway}, Vec3{0, 0, row.depth - doorway}})
        for (int i = 1; i < parts.ChildCount(); i++)
            if (DistanceToPath(room.GetTransform().ToWorld().Point(door), parts.Child(i - 1)->Position(),
                               parts.Child(i)->Position()) < fromDoor)
                return Refuse(Format("{0} comes too close to a door", trap.Name()));
}

// Half of the area that a trap covers with its rails, posts and tracks, without its body.
static Vec2 ReachOf(const SceneObject& trap) {
    Vec2 reach;
    const Transform& parts = trap.GetTransform();
    // The largest offset on each axis counts for both sides: children at x = -4 and 2 give a reach
    // of 4. These are world positions, so the trap's turn is already included.
    for (int i = 0; i < parts.ChildCount(); i++) {
        Vec3 offset = parts.Child(i)->Position() - parts.Position();
        reach = {std::max(reach.x, std::abs(offset.x)), std::max(reach.y, std::abs(offset.z))};
    }
    return reach;
}

void RoomBuilder::AddTraps() {
    // The small value is for the check against obstacles, the large one for the spot that enemies
    // must avoid. A trap without rails thus keeps enemies out of a square of 3 by 3, plus their
    // own margin.
    constexpr float half = 0.5f, body = 1.5f; // of the smallest and of the largest moving part
    SceneObject& traps = room.GetTransform().Find("Traps")->GetObject();
    int number = 0;
    for (const auto& [name, positions] : row.traps)
        for (const std::vector<float>& written : positions) {
            SceneObject* trap =
                SceneBuilder::AddCopy(traps, "traps/" + name, row.Position(written), row.Turn(written), context);
            if (!trap)
                continue;
            // One count for all kinds of traps in the room keeps the names different, and with
            // them the paths of the listeners. The name must be set before AddListeners reads it.
            trap->SetName(name + " " + ToText(number++));
            const Vec3 position = row.Position(written);
            const Vec2 reach = ReachOf(*trap);
            Check(name, position, half, reach);
            trapSpots.push_back({name, position, reach + Vec2{body, body}});
            AddListeners(*trap, "#Traps/" + std::string(trap->Name()));
            if (trap->Get<CTrapMovingBase>() || trap->Get<CTrapRotatingLaser>())
                CheckDoorDistance(*trap);
        }
    // These questions go to the type from the row, since the controller itself is added only at
    // the end.
    if (Is<CRoomControllerTrap>())
        SceneBuilder::AddCopy(traps, "rooms/Goal", {0, 0, row.depth - goalFromEnd}, 0, context);
    if (Is<CRoomControllerExtraEntrance>()) {
        SceneBuilder::AddCopy(traps, "rooms/BlueExit", {CRoomBorderBuilder::blueDoor, 0, row.depth - doorway}, 0,
                              context);
        // Added by hand, because only written traps and customs pass through AddListeners.
        listeners.push_back("#Traps/BlueExit");
        Check("the blue exit", {CRoomBorderBuilder::blueDoor, 0, row.depth - doorway}, 2);
    }
    if (Is<CRoomControllerTutorialStartRoom>())
        SceneBuilder::AddCopy(room, "rooms/Opening", {}, 0, context);
    // The place of the opponent, at 60 percent of the depth: z = 24 in a room 40 deep.
    // AddController refers to it by name.
    if (Is<CRoomControllerTutorialFirstFightRoom>())
        SceneBuilder::Add(room, "Opponent", {0, 0, row.depth * 0.6f}, 180);
}

// Below "Traps", so that they are hidden while the room is inactive.
void RoomBuilder::AddCustoms() {
    SceneObject& traps = room.GetTransform().Find("Traps")->GetObject();
    for (const auto& [name, positions] : row.customs)
        for (const std::vector<float>& written : positions)
            if (SceneObject* custom =
                    SceneBuilder::AddCopy(traps, "rooms/" + name, row.Position(written), row.Turn(written), context)) {
                custom->SetName(name + " " + ToText(customs.size()));
                // The controller gets the customs in this order. The number in the name is the
                // size of the list before this entry, so a failed copy leaves no gap.
                customs.push_back("#Traps/" + std::string(custom->Name()));
                AddListeners(*custom, customs.back());
            }
}

// Below "Decorations", so that they are inactive with the room's visuals. The level shows some of them.
void RoomBuilder::AddCreatures() {
    // Unlike traps, creatures aren't checked against obstacles and don't become listeners.
    for (const auto& [name, positions] : row.creatures)
        for (const std::vector<float>& written : positions)
            SceneBuilder::AddCopy(*decorations, "creatures/" + name, row.Position(written), row.Turn(written), context);
}

// --- Fights -------------------------------------------------------------------------------------------------------

bool RoomBuilder::IsFought() const { return spawns.empty() && Is<CRoomControllerFight>(); }

// Takes up to two fights from each line for this room. Fights with the same rounds and events must
// be next to each other in the list, as a line ends at the first difference. The set of met fights
// is shared with the mirrored room, so that the second of the two gets others.
void RoomBuilder::AssignFights(const std::vector<const CRoomFight*>& all, int roomNumber,
                               std::set<const CRoomFight*>& met,
                               const CConfigStaticChapterBase::CChapterData* chapter) {
    constexpr size_t share = 2;
    const ERoomType type = Is<CRoomControllerExtra>()           ? ERoomType::Extra
                           : Is<CRoomControllerExtraEntrance>() ? ERoomType::ExtraEntrance
                                                                : ERoomType::Fight;
    for (size_t first = 0, next; first < all.size(); first = next) {
        for (next = first + 1; next < all.size() && all[next]->HasSameRounds(*all[first]);)
            next++;
        const CRoomFight& one = *all[first];
        // The rounds that the fight and the room have in common: 5 to 12 and 8 to 20 give 8 to 12.
        // If the start is after the end, there are none.
        std::array<int, 2> rounds{std::max(one.rounds[0], row.rounds[0]), std::min(one.rounds[1], row.rounds[1])};
        if (rounds[0] > rounds[1] || !Has(row.Events(), one.Events()) ||
            (chapter && !ChapterCheck::CanAppear(*chapter, type, rounds, one.Events())))
            continue;
        // The last fight of a line is for the room behind the blue door, the others are for the rooms before it.
        size_t from = first, to = next;
        // A line of a single fight is used on both sides of the blue door. Taking it from the
        // entrance room would leave a count of 0, by which the index below would be divided.
        if (type == ERoomType::Extra)
            from = next - 1;
        else if (type == ERoomType::ExtraEntrance && next - first > 1)
            to--;
        const size_t count = to - from, before = taken.size();
        // Each room number starts two fights further on and wraps around: with 5 fights, room 3
        // starts at index 1 and room 4 at index 3.
        auto fight = [&](size_t i) { return all[from + (static_cast<size_t>(roomNumber) * share + i) % count]; };
        // Goes on past fights that were met before, until it has two or has tried the whole line.
        // The size is tested first, so a fight is marked as met only if it is taken.
        for (size_t i = 0; i < count && taken.size() < before + share; i++)
            if (met.insert(fight(i)).second)
                taken.push_back({fight(i), rounds});
        // A repeated fight is better than a round without enemies.
        if (taken.size() == before) // the mirrored room has taken them all
            taken.push_back({fight(0), rounds});
    }
}

// Whether an enemy can stand here: no obstacle, trap or water, and not too close to the entrance.
bool RoomBuilder::IsFree(Vec3 position) const {
    // Wider than the 0.7 that AddFight demands, so positions found here pass its check against
    // obstacles.
    constexpr float around = 0.95f;
    auto isNear = [&](const Spot& spot) { return IsNear(position, spot.at, spot.half, around); };
    return std::ranges::none_of(obstacles, isNear) && std::ranges::none_of(trapSpots, isNear) &&
           ground.IsDry(position, around) && Distance(position, {0, 0, doorway}) > fromEntrance + 0.1f;
}

// Evenly spread, but not in rows, and the same in each build.
RoomPositions RoomBuilder::FindPositions(size_t count, Rect within, int seed) {
    constexpr int tries = 900;
    // Mirrors the digits of the number behind the point, which spreads successive numbers evenly
    // between 0 and 1. In base 2, 6 is 110 and gives 0/2 + 1/4 + 1/8 = 0.375. Using bases 2 and 3
    // for the two axes avoids rows.
    auto share = [](int number, int base) {
        float sum = 0, part = 1;
        for (; number > 0; number /= base)
            sum += (part /= static_cast<float>(base)) * static_cast<float>(number % base);
        return sum;
    };
    RoomPositions found;
    // Can return fewer than asked for when the area is too full. The caller then tries a larger
    // area.
    for (int i = 1; i < tries && found.size() < count; i++) {
        // The room's number and the seed shift the start of the sequence, so rooms and groups
        // differ without any random numbers.
        int number = i + 37 * (row.number + seed);
        std::vector<float> written{within.x + within.width * share(number, 2),
                                   within.y + within.height * share(number, 3)};
        // Compares written coordinates with written ones. Only IsFree needs the position in the
        // room, which row.Position derives.
        auto isTaken = [&](const std::vector<float>& other) {
            return Length(Vec2{other[0] - written[0], other[1] - written[1]}) < apart + 0.05f;
        };
        // Looks at all three groups, because enemies of different kinds stand in the room
        // together.
        bool isCrowded = std::ranges::any_of(found, isTaken) || std::ranges::any_of(walkers, isTaken) ||
                         std::ranges::any_of(shooters, isTaken) || std::ranges::any_of(immobile, isTaken);
        if (!isCrowded && IsFree(row.Position(written)))
            found.push_back(std::move(written));
    }
    return found;
}

// Immobile enemies stand along the walls, shooting ones at the far end, walking ones in the middle.
void RoomBuilder::FillEmptyPositions() {
    // These are totals for a group, and upTo below is a running total as well, not a number for
    // each part.
    constexpr size_t maxImmobile = 4, maxShooters = 6, maxWalkers = 10;
    constexpr float aside = 9.7f, border = 2.2f, first = 11;
    float last = row.depth - 4.4f;
    // In a room 40 deep, last is 35.6, deep is 13.8 and far is 26.4.
    float deep = row.depth * 0.62f - first, far = row.depth * 0.66f;
    Rect anywhere{-aside, first, 2 * aside, last - first};
    auto share = [&](RoomPositions& positions, int seed, std::initializer_list<std::pair<size_t, Rect>> parts) {
        // Asked once, before the first part, so positions written in the row are left as they are
        // and an empty group still goes through all its parts.
        if (positions.empty())
            for (auto [upTo, within] : parts)
                for (auto& position : FindPositions(upTo - std::min(upTo, positions.size()), within, seed))
                    positions.push_back(std::move(position));
    };
    // Two places at the left wall, then up to four with the right one. The whole area is used only
    // if these are still too few. This group goes first, so that the others can't fill its narrow
    // strips.
    share(immobile, 1,
          {{maxImmobile / 2, {-aside, first + 2, border, deep}},
           {maxImmobile, {aside - border, first + 2, border, deep}},
           {maxImmobile, anywhere}});
    // Shooters start at two thirds of the depth, walkers reach up to 76 percent. Where the areas
    // overlap, the walkers avoid places that are already taken.
    share(shooters, 2, {{maxShooters, {-aside, far, 2 * aside, last - far}}, {maxShooters, anywhere}});
    share(walkers, 3, {{maxWalkers, {-aside, first, 2 * aside, row.depth * 0.76f - first}}, {maxWalkers, anywhere}});
}

// The enemies of a fight at the room's positions.
SRoomSpawns RoomBuilder::PlaceEnemies(const CRoomFight& fight) const {
    SRoomSpawns crowded{fight.rounds, fight.Events(), {}, {}};
    auto fill = [&](const CRoomFight::EnemyCounts& crowd, const RoomPositions& positions, const char* kind) {
        // Runs through all enemies of the group, so each position is used once, in the order of
        // the list.
        size_t taken = 0;
        for (const auto& [enemy, count] : crowd)
            for (int i = 0; i < count; i++) {
                // Leaves only this group: the enemies placed so far stay, and the other groups are
                // still filled.
                if (taken == positions.size())
                    return Refuse(Format("{0} has no position left for {1}", kind, fight.Name()));
                // An enemy can be in more than one group, so its positions are added to the
                // existing entry.
                RoomPositions* known = crowded.enemies.Find(enemy);
                (known ? *known : crowded.enemies.Add(enemy, {})).push_back(positions[taken++]);
            }
    };
    fill(fight.walkers, walkers, "walkers");
    fill(fight.shooters, shooters, "shooters");
    fill(fight.immobile, immobile, "immobile");
    return crowded;
}

void RoomBuilder::AddFight(const SRoomSpawns& fight, std::string_view name) {
    SceneObject& object = SceneBuilder::Add(*fights, name);
    auto* collection = object.Add<CEnemySpawnCollection>();
    collection->arenaEvent = fight.arenaEvent;
    collection->roundsRange = {fight.rounds[0], fight.rounds[1]};
    // Checked for each enemy that joins later, before any spawn is made.
    for (const auto& [enemy, seconds] : fight.later)
        if (const CConfigAi* kind = CResources::GetEnemyConfig(enemy); kind && kind->isBoss)
            Refuse(Format("{0} can't join later: all bosses start after their introduction", enemy));
    // Positions already used in this fight. Hides the member of the same name, which holds the
    // fights from AssignFights. Other fights may use the same positions, as they aren't compared.
    std::vector<Vec3> taken;
    for (const auto& [enemy, positions] : fight.enemies)
        for (const std::vector<float>& written : positions) {
            Vec3 position = row.Position(written);
            std::string who = EnumName(enemy);
            SceneObject* spawn = SceneBuilder::AddCopy(object, "rooms/Spawn", position, 0, context);
            if (!spawn)
                return;
            spawn->SetName(who);
            spawn->Get<CEnemySpawn>()->enemyId = enemy;
            // Enemies that aren't in the list keep the delay of the copied spawn.
            if (const RangedFloat* seconds = fight.later.Find(enemy))
                spawn->Get<CEnemySpawn>()->activationDelay = *seconds;
            Check(who, position, 0.7f);
            // Only boss rooms need a free line from the door to an immobile enemy.
            if (Is<CRoomControllerBoss>() && IsImmobile(enemy))
                CheckVisibleFromDoor(who, position);
            if (!ground.IsDry(position, 0))
                Refuse(Format("{0} at {1}, {2} is in the water", who, position.x, position.z));
            if (Length(position - Vec3{0, 0, doorway}) < fromEntrance)
                Refuse(Format("{0} at {1}, {2} is too close to the entrance", who, position.x, position.z));
            // Compares with earlier enemies only, so each pair is tested once.
            for (const Vec3& other : taken)
                if (Length(position - other) < apart)
                    Refuse(Format("{0} at {1}, {2} is too close to another enemy", who, position.x, position.z));
            taken.push_back(position);
        }
}

// Light effects for a dying boss.
std::vector<std::string> RoomBuilder::AddDeathLights() {
    std::vector<std::string> paths;
    for (std::string_view name : {"LastLight 1", "LastLight 2", "LastLight 3"})
        if (SceneObject* light = SceneBuilder::AddCopy(room, "rooms/DeathLight", {}, 0, context)) {
            light->SetName(name);
            paths.push_back("#" + std::string(name));
        }
    return paths;
}

void RoomBuilder::AddController() {
    // The type is tested first: a name that is unknown, or that belongs to something other than a
    // room controller, must not be added.
    Component* controller = Is<CRoomControllerBase>() ? room.Add(*kind) : nullptr;
    if (!controller)
        return Refuse("unknown room type '" + row.controller + "'");
    std::vector<std::string> minions, points;
    // The copied room must have at least four children below "Minions". Their names are read from
    // it, not assumed.
    for (const Transform* group = room.GetTransform().Find("Minions"); int i : {0, 1, 2, 3})
        minions.push_back("#Minions/" + std::string(group->Child(i)->GetObject().Name()) + ":CLevelEntrance");
    for (size_t i = 0; i < encounters.size(); i++)
        points.push_back("#Encounter " + ToText(i) + ":CEncounterPoint");
    // Visuals first: the traps show and hide their own parts after them.
    listeners.insert(listeners.begin(), {"#Decorations", "#Traps"});
    // Fields are set from text. A "#" starts a path within the room, and the part after the colon
    // names the component there, so these objects must exist by now.
    SceneBuilder::Set(*controller, room,
                      {{"arenaEvent", ToText(static_cast<int>(row.Events()))},
                       {"setActiveDarkRoomKeyword", row.isDark ? "true" : "false"},
                       {"isTestRoom", row.isTestRoom ? "true" : "false"},
                       {"entrance", SceneBuilder::Quoted("#Entrance:CLevelEntrance")},
                       {"exit", SceneBuilder::Quoted("#Exit:CRoomPoint")},
                       {"minionSpawnPoints", SceneBuilder::List(minions)},
                       {"encounterPositions", SceneBuilder::List(points)},
                       {"roomListeners", SceneBuilder::List(listeners)},
                       {"customReferencedObject", SceneBuilder::List(customs)}},
                      context);
    // The remaining fields belong to particular controllers, so each is set only if the row's type
    // has it.
    if (Is<CRoomControllerTrap>())
        SceneBuilder::Set(*controller, room,
                          {{"completePoint", SceneBuilder::Quoted("#Traps/Goal:CRoomTrapFinalPoint")}}, context);
    if (Is<CRoomControllerExtraEntrance>())
        SceneBuilder::Set(*controller, room,
                          {{"extraRoomEntrance", SceneBuilder::Quoted("#Traps/BlueExit:CRoomPointExtraEntrance")}},
                          context);
    if (Is<CRoomControllerTutorialStartRoom>())
        SceneBuilder::Set(*controller, room,
                          {{"roomUnlockPoint", SceneBuilder::Quoted("#Opening/Light:ClipPlayer")},
                           {"exitArrow", SceneBuilder::Quoted("#Opening/Arrow")},
                           {"playerEnterAnimation", SceneBuilder::Quoted("#Opening/Hero:ClipPlayer")},
                           {"barnAnimator", SceneBuilder::Quoted("#Opening/Door:Animator")},
                           {"blackScreen", SceneBuilder::Quoted("#Opening/Dark/Black:Image")}},
                          context);
    if (Is<CRoomControllerTutorialFirstFightRoom>())
        SceneBuilder::Set(*controller, room, {{"spawnPoint", SceneBuilder::Quoted("#Opponent")}}, context);
    // The lights are created while the values are being listed, so they exist before their paths
    // are set.
    if (Is<CRoomControllerBoss>())
        SceneBuilder::Set(*controller, room,
                          {{"showLuckyWheel", row.showLuckyWheel ? "true" : "false"},
                           {"deathLights", SceneBuilder::List(AddDeathLights())}},
                          context);
}

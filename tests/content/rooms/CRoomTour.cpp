/*
 * Puts the player of a running game into chosen rooms, one after the other. On creation it selects
 * the chapter to start; once the game has a level, a current room and a player, it queues the
 * rooms and then shows the front one at each interval. An empty queue ends the tour, either by
 * quitting, by loading the first scene again for the next chapter or by leaving the requested room
 * to the player. The object is kept across scene changes, while the static stop outlasts the
 * object itself.
 */
#include "tests/content/rooms/CRoomTour.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "ai/CEnemySpawn.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "battle/rooms/CRoomPoint.h"
#include "battle/rooms/builder/CRoomDefinition.h"
#include "battle/rooms/builder/CRoomFight.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/Flags.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/navigation/NavAgent.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/App.h"
#include "platform/scene/DemoArgument.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "pools/CPoolIdEnemies.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "tests/content/rooms/FightName.h"
#include "tests/content/start/CChapterStart.h"
#include <cstdio>

DESCRIBE(CRoomTour, CExtendedBehaviour)
    FIELDS(start, rooms, secondsPerRoom)
END

// Its number is the program's seed.
static EChapterId ChosenChapter() {
    const int last = CConfigGameValues::chapters().GetMaxChapter()->chapterOrder;
    // With 7 as the last chapter, seed 0 gives chapter 1 and seed 99 gives chapter 7.
    return static_cast<EChapterId>(std::clamp(static_cast<int>(Random::LastSeed()), 1, last));
}

// If several chapters have a room of the same name, the chosen chapter has priority.
template <class T> void CRoomTour::Note(std::map<std::string, SAddress>& addresses) {
    for (const T* row : Content::LoadFolder<T>("rooms"))
        for (EArenaEvent event : EnumValues<EArenaEvent>())
            if (row->chapter >= EChapterId::Chapter1 && event != EArenaEvent::None && Has(row->Events(), event)) {
                // try_emplace keeps an existing entry, so the first chapter and event found for a
                // name stay unless the next test replaces them.
                SAddress& first =
                    addresses.try_emplace(std::string(row->Name()), SAddress{row->chapter, event}).first->second;
                // A row with several events gets here once for each. Comparing the chapters keeps
                // its first event instead of overwriting it with the later ones.
                if (first.chapter != row->chapter && row->chapter == ChosenChapter())
                    first = {row->chapter, event};
            }
}

bool CRoomTour::TakeWish() {
    std::map<std::string, SAddress> addresses;
    // Rooms and fights share one map, so a request can name either.
    Note<CRoomDefinition>(addresses);
    Note<CRoomFight>(addresses);
    std::vector<std::string> names;
    for (const auto& [name, address] : addresses)
        names.push_back(name);
    request = DemoArgument::ChooseFrom(names);
    if (!request.empty())
        start->Choose(addresses[request].chapter, 1, addresses[request].event);
    return !request.empty();
}

void CRoomTour::OnCreate() {
    // Authored rooms take precedence: a request is only looked for without them.
    if (rooms.IsEmpty() && TakeWish())
        return;
    // With 3 entries, stop 4 selects entry 4 % 3 = 1, so the loop goes on after the last chapter.
    start->Choose(rooms.IsEmpty() ? ChosenChapter() : rooms.EntryAt(stop % rooms.Size()).key);
}

void CRoomTour::OnStart() {
    // The name has to be stored before the game loads its own scenes, because ShowNext returns to
    // this one.
    scene = Scenes::Active().Name();
    Scenes::Keep(GetObject());
    CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
}

void CRoomTour::OnUpdate() {
    // run is also empty before the plan, so isPlanned must be tested with it.
    if (isPlanned && !run)
        return Destroy(&GetObject()); // the player has left the run
    CGameController* game = CGameController::IsNull() ? nullptr : CGameController::Instance();
    if (!game || !game->LevelController || !game->LevelController->CurrentRoom || !game->PlayerReference().Player)
        return;
    // The first pass plans and shows a room in the same frame; later ones wait until the interval
    // is over.
    if (!std::exchange(isPlanned, true))
        Plan(*game);
    else if (Time::SinceLevelLoad() < shownAt + secondsPerRoom)
        return;
    shownAt = Time::SinceLevelLoad();
    // This comes after the wait, so the last room also gets its full time.
    if (next.empty())
        return ShowNext();
    Show(*game, *next.front());
    next.erase(next.begin());
}

// The result is an index into the room's spawns, which Show also compares with the active spawn's
// id. Rooms that aren't fight rooms give -1.
int CRoomTour::RequestedFight(const CRoomControllerBase& room) const {
    if (auto* fought = dynamic_cast<const CRoomControllerFight*>(&room))
        for (int i = 0; i < fought->SpawnsCount(); i++)
            if (FightName(*fought, i) == request)
                return i;
    return -1;
}

void CRoomTour::Plan(CGameController& game) {
    run = &game;
    const EArenaEvent event = game.LevelController->ArenaEvent();
    for (auto& room : game.LevelController->Rooms()) {
        if (!Overlaps(room->ArenaEvent(), event))
            continue; // rooms of other events aren't ready
        // A request matches a room by its own id or by one of its fights, and next.empty() stops
        // at the first match. Without a request, an authored list admits just the room of the
        // current stop, and an empty list admits all.
        const bool isWanted = request.empty()
                                  ? rooms.IsEmpty() || room->RoomId() == rooms.EntryAt(stop % rooms.Size()).value
                                  : next.empty() && (room->RoomId() == request || RequestedFight(*room) >= 0);
        if (isWanted)
            next.push_back(room);
    }
}

// In the first round in which the room has enemies.
void CRoomTour::Show(CGameController& game, CRoomControllerBase& room) const {
    CLevelController& level = *game.LevelController;
    const int fight = RequestedFight(room);
    // The cast holds because RequestedFight returns 0 or more for fight rooms only. A fight whose
    // range begins at 3 starts the search at round 3, other rooms at 1.
    int round = fight < 0 ? 1 : static_cast<CRoomControllerFight&>(room).Spawns()[fight].roundsRange.MinValue;
    // The search ends at roomsCount even if the room isn't available in that round.
    while (round < level.GameMode().roomsCount && !room.IsAvalibleForRound(round, level.ArenaEvent()))
        round++;
    // The stored number is one lower: round 3 is set as 2.
    game.PlayerInfo->SetCurrentRound(round - 1);
    // The reward of a room behind a blue door. In a run, the room before it chooses the reward.
    game.PlayerInfo->SetAbilityInExtraRoom(EAbilityId::Health);
    // Each pass resets and enters the room again until the requested fight is active. Without a
    // requested fight, one pass is enough.
    do // the fight is chosen at random
        Enter(level, room);
    while (fight >= 0 && level.ActiveSpawnId(fight) != fight);
    game.PlayerReference().Player->Heal(static_cast<int>(game.PlayerReference().Player->MaxHp()));
    std::puts(Format("{0}, round {1}", room.RoomId(), round).c_str());
    CheckWays(room);
}

void CRoomTour::Enter(CLevelController& level, CRoomControllerBase& room) {
    CEnemyManager& manager = *CurrentBattle::Enemies();
    level.CurrentRoom->OnRoomExit();
    // Iterates over a copy, so the loop stays valid if RemoveAi changes the manager's list.
    for (auto& enemy : std::vector(manager.enemies)) {
        manager.RemoveAi(enemy.Get());
        CurrentBattle::ShowHealthBar(*enemy, false);
        enemy->Get<CPoolIdEnemies>()->ReturnToPool();
    }
    // The room may be the one just left, as when Show repeats the entry, so it's reset before it
    // becomes the current room again.
    room.Reset();
    bool isQuiet = room.RoomType() == ERoomType::Start || room.RoomType() == ERoomType::WandererRoom;
    level.SetNewRoom(&room, isQuiet, true); // a completed room gives no reward, so no menu opens
}

void CRoomTour::CheckWays(CRoomControllerBase& room) {
    std::vector<Vec3> corners;
    // Every path begins at the entrance, wherever the player stands now.
    Vec3 from = room.Entrance()->Position();
    auto check = [&](std::string_view what, Vec3 to) {
        corners.clear();
        if (!Navigation::FindPath(from, to, Navigation::All, corners))
            Log::Error(Format("{0} can't be reached in room {1}", what, room.RoomId()));
    };
    check("the exit", room.Exit()->Position());
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        if (enemy->Get<NavAgent>())
            check(enemy->Name(), enemy->Position());
}

// The next chapter starts as a new run; a tour through a single chapter ends the program.
void CRoomTour::ShowNext() {
    if (!request.empty())
        return Destroy(&GetObject());
    if (rooms.IsEmpty())
        return App::Quit();
    // Counted before the scene loads, so that the tour created there picks the next entry.
    stop++;
    Scenes::Load(scene);
    // This object was kept across scenes and would otherwise run beside the new tour.
    Destroy(&GetObject());
}

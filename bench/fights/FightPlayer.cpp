/*
 * Plays fights in the running game and measures what each costs the hero. StartBattle prepares the
 * scene and the bot once for each hero; then each of his fights goes through GainAbilities, Enter,
 * GoToPosition if he stands still, and Play. Debug switches choose the next room, so he can jump
 * between rounds without playing those in between. Time is counted as one `frame` for each Step,
 * not by the clock.
 */
#include "bench/fights/FightPlayer.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/config/CConfigDebug.h"
#include "app/config/CGearRequirement.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "bench/Workers.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "platform/content/Content.h"
#include "platform/maths/Random.h"
#include "platform/navigation/Navigation.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"
#include "tests/content/bot/RandomAbilities.h"
#include "tests/content/start/CChapterStart.h"

using Workers::frame, Workers::Step;

// Tests the condition before the first step, so one that already holds costs no time. The limit is
// 60 seconds of game time, however fast the machine is.
static void StepUntil(const std::function<bool()>& isDone) {
    constexpr float patience = 60;
    for (float waited = 0; !isDone(); waited += frame) {
        Require(waited < patience, "The game doesn't go on to the next fight");
        Step();
    }
}

FightPlayer::FightPlayer(EChapterId chapter, List list, const SFightStyle& style)
    : chapter(chapter), list(std::move(list)), style(style) {}

void FightPlayer::PlayHero(int hero, int heroes, const std::function<void(const SPlayedFight&)>& onPlayed) const {
    CGameController& game = StartBattle(hero);
    const std::vector<SFight> fights = list(*game.LevelController);
    int abilities = 0;
    // The heroes take turns: with 48 of them, hero 2 plays fights 2, 50, 98 and so on. The list is
    // sorted by round, so his rounds never go back, and GainAbilities never has to take abilities
    // away.
    for (size_t i = static_cast<size_t>(hero); i < fights.size(); i += static_cast<size_t>(heroes)) {
        // Seeded by the place in the list, so that a fight's random numbers don't depend on how
        // many the hero's earlier fights used.
        Random::Seed(static_cast<uint32_t>(i));
        GainAbilities(game, fights[i].round, abilities);
        Enter(game, fights[i]);
        if (!style.dodges)
            GoToPosition(game, i);
        onPlayed(Play(game, fights[i]));
    }
    Destroy(&Find::First<CBot>()->GetObject()); // or it would outlive its scene
}

static float GearAtFirstAttempt(EChapterId chapter) {
    return Content::Load<CGearRequirement>(Format("presets/gear-requirements/{0}", chapter))->shareAtFirstAttempt;
}

CGameController& FightPlayer::StartBattle(int hero) const {
    Scenes::Load("fights");
    Step();
    Find::First<CChapterStart>()->Choose(chapter, style.hasRequiredGear ? 1 : GearAtFirstAttempt(chapter));
    Find::First<CBot>()->SetReaction(style.reaction);
    Find::First<CBot>()->SetDodges(style.dodges);
    CConfigDebug::Switches().SetRoomToDebug(nullptr); // begin in the start room
    // Game() below needs the controller, and PlayHero goes on to use its level, so wait until both
    // the controller and a room are there.
    StepUntil([] { return !CGameController::IsNull() && CurrentBattle::Room(); });
    Random::Seed(static_cast<uint32_t>(hero));
    CRandom::Init(); // so that this hero is always offered the same abilities
    return Game();
}

// As many as bots have chosen by this round in whole runs. Short chapters give the first ones sooner.
static int UsualAbilities(int round, int rooms) {
    constexpr int inLastRoom = 16, shortest = 30;
    // In a chapter of 50 rooms, round 25 gives 16 * 25 / 50 = 8. In one of 20 rooms, round 2 gives
    // min(1, 4) = 1 and round 10 gives min(9, 8) = 8.
    return rooms < shortest ? std::min(round - 1, 3 + round / 2) : inLastRoom * round / rooms;
}

void FightPlayer::GainAbilities(CGameController& game, int round, int& gained) {
    const int usual = UsualAbilities(round, game.LevelController->GameMode().roomsCount);
    // Stores the new total and gives only the difference: after 5 in the last fight, a usual
    // number of 8 gives 3 more. A second fight in the same round gives none.
    RandomAbilities::Give(game, usual - std::exchange(gained, usual));
}

void FightPlayer::Enter(CGameController& game, const SFight& fight) {
    CConfigDebug::Switches().SetRoomToDebug(&fight.room->GetObject());
    CConfigDebug::Switches().SetFirghtRoomProgressToDebug(fight.index);
    const bool isExtra = fight.room->RoomType() == ERoomType::Extra; // in the same round as the room before it
    // For a fight of round 10 this sets 8, or 9 if it is in an extra room.
    game.PlayerInfo->SetCurrentRound(fight.round - (isExtra ? 1 : 2));
    game.PlayerInfo->SetAbilityInExtraRoom(EAbilityId::Health);
    CLevelController& level = *game.LevelController;
    StepUntil([&] { // the door is locked while rewards are still flying
        level.TryGoNextRoom(false);
        return level.IsBlendingToNewRoom;
    });
    const bool isBoss = fight.room->RoomType() == ERoomType::Boss;
    if (isBoss)
        CConfigDebug::Switches().SetRoomToDebug(nullptr); // or he would attack during his introduction
    // Play ends as soon as there are no enemies, so without this wait a fight could be over before
    // it began, with nothing lost.
    StepUntil([&] { return !game.EnemyManager->enemies.empty() && !(isBoss && level.IsBlendingToNewRoom); });
}

// One of several positions before the boss, or the next one towards the door that can be reached.
void FightPlayer::GoToPosition(CGameController& game, size_t number) {
    constexpr Vec2 positions[] = {{0.5f, 0.08f}, {0.5f, 0.4f}, {0.06f, 0.3f}, {0.9f, 0.5f}, {0.3f, 0.25f}};
    // Fight 7 takes the third position, as 7 % 5 is 2.
    const Vec2 share = positions[number % std::size(positions)]; // of the room's width and depth
    const CRoomGrid& room = *game.LevelController->CurrentRoom->Grid();
    const Vec3 size = room.GridSize().GetVector3(), corner = room.LeftBottomPosition();
    const Vec3 door = corner + Vec3{size.x / 2, 0, 2};
    Vec3 position = corner + Vec3{size.x * share.x, 0, size.z * share.y};
    std::vector<Vec3> path;
    // Moves one unit at a time towards the door until the place is on the navigation mesh and a
    // path leads there from the door. It stops at the door's depth at the latest, so the loop ends
    // even if nothing fits.
    while (position.z > door.z &&
           !(Navigation::Nearest(position, 0.5f) && Navigation::FindPath(door, position, Navigation::All, path)))
        position.z--;
    game.PlayerReference().Player->Teleport(position, {});
}

SPlayedFight FightPlayer::Play(CGameController& game, const SFight& fight) {
    SPlayedFight played{fight.room->RoomId(), fight.Name(), fight.round};
    CPlayer& hero = *game.PlayerReference().Player;
    CPlayerInfo& run = *game.PlayerInfo;
    const float full = run.MaxHealth(), reserve = 100 * full; // or a single hit could end the run
    run.AddMaxHealthBooster(reserve);
    // Read after GoToPosition has moved him, so the teleport doesn't count as steps.
    Vec3 position = hero.Position();
    while (!game.EnemyManager->enemies.empty()) {
        // Filled up before each step, so that what is missing afterwards is the loss of this step
        // alone. It is divided by his normal health, not the raised one: with 1000, losing 250
        // adds 0.25. The sum can therefore exceed 1.
        run.SetHealth(run.MaxHealth());
        Step();
        played.lost += (run.MaxHealth() - run.Health()) / full;
        played.steps += Length(hero.Position() - std::exchange(position, hero.Position()));
        played.seconds += frame;
        // Ends fights that would go on forever; their seconds then show that they ran over the
        // limit.
        if (played.seconds > SPlayedFight::patience)
            game.EnemyManager->InstaKill();
    }
    // The next fight reads MaxHealth() as its `full`, so nothing of the reserve may remain.
    run.AddMaxHealthBooster(full - run.MaxHealth()); // also removes what he gained by healing beyond the limit
    run.SetHealth(full);
    return played;
}

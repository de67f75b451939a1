/*
 * Leads the hero through the rooms of a chapter, from the first entrance to the end of the run.
 * Init prepares the rooms, spawns the hero and enters a room; later moves start in TryGoNextRoom
 * or TryGoExtraRoom, which cover the screen and pass the chosen room to SetNewRoom.
 * IsBlendingToNewRoom keeps a second move from starting meanwhile, and moveToNextRoomBlockers
 * holds the exit shut. A death goes through TryEndMission and leads to a revival, the revive menu
 * or an ending screen. OnBuild collects the rooms and enemy counts when the scene is built.
 */
#include "battle/CLevelController.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "ai/CDynamicPropsManager.h"
#include "ai/CEnemyManager.h"
#include "ai/CEnemySpawn.h"
#include "ai/bosses/CBossShowroomController.h"
#include "app/CBaseGame.h"
#include "app/IBattleHost.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerFight.h"
#include "battle/rooms/CRoomTilingEnviroment.h"
#include "battle/view/CCameraBorder.h"
#include "battle/view/CCameraController.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAi.h"
#include "data/records/CEnemiesToPreload.h"
#include "engine/seasons/CSeasonManager.h"
#include "hud/CUiHud.h"
#include "hud/effects/CPostProcessController.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/EMenuIngame.h"
#include "platform/animation/Clip.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/navigation/Navigation.h"
#include "platform/render/Render.h"
#include "platform/scene/Find.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/services/CrashReports.h"
#include "platform/text/Format.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"
#include "services/CAnalytics.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"

DESCRIBE(CLevelController, CExtendedBehaviour)
    FIELDS(chapter, cameraAnimation, rooms, meshBakers, tilingEnviro, dynamicPropsManager, enemiesPoolData,
           colorGradingSettings)
END

constexpr uint32_t chapterMusic = 3370370056, musicSound = 703890614;

CLevelController::CLevelController() = default;
CLevelController::~CLevelController() = default;

void CLevelController::SetBorder(std::unique_ptr<CRoomTilingEnviroment> border) { tilingEnviro = std::move(border); }

// --- Set-up -------------------------------------------------------------------------------------------------------

void CLevelController::OnCreate() { CBaseGame::Instance(); }

void CLevelController::OnStart() {
    if (!CGameController::Instance()) // its first use creates the battle and enters the first room
        return;
    // Comes after the battle was created, so that objects spawned by the first entrance are
    // refreshed as well.
    CBaseGame::Instance()->SeasonManager()->FindAndRefreshAllSeasonalObjectsInScene();
}

void CLevelController::OnDestroy() {
    OnRoomChanged.RemoveAllListeners();
    OnRoomCompletedEvent.RemoveAllListeners();
    // These render settings are global and would otherwise outlast the level.
    SetTransitionTextures(false);
    Render::SetKeyword("_DARK_ROOM", false); // otherwise the figures in the menus stay dark
}

void CLevelController::Init() {
    CPlayerInfo& run = Run();
    chapterRemoteDifficultyMod = GetRemoteChapterMod(chapter);
    CAnalytics::GameStart(chapter, ArenaEvent(), run.IsHeroMode(), run.CurrentWeapon());
    if (chapter != EChapterId::Tutorial) {
        if (run.HeroModeLevel() <= 0)
            CAnalytics::MissionStart(chapter);
        else
            CAnalytics::MissionHeroStart(chapter, run.HeroModeLevel());
    }
    if (cameraAnimation && Game().CameraController)
        Game().CameraController->PlayAnimation(cameraAnimation.Get());
    auto& debug = CConfigDebug::Switches();
    // For a battle scene that was opened directly. The round must be set before DoEnterGame, which
    // derives the first room from it.
    if (!CBaseGame::Instance()->ConnectingScreenPassed && !debug.tryUseSaveFile)
        run.SetCurrentRound(debug.fakeRoom);
    if (tilingEnviro)
        tilingEnviro->Init();
    SetTransitionTextures(chapter == EChapterId::Chapter10);
    // The order of these four steps matters. Rooms must be initialised before one is entered, the
    // hero must exist at the entrance, and SpawnMinions needs both CurrentRoom and the hero's
    // position.
    InitRooms();
    SpawnPlayer();
    DoEnterGame();
    SpawnMinions();
    CSoundEngine::SetState(chapterMusic, CSoundEngine::GetChapterStateId(chapter));
    CSoundEngine::PlaySound(musicSound, &GetObject());
}

// The hat of chapter 10's boss changes its colour, see CAgentEnemyHatter.
void CLevelController::SetTransitionTextures(bool on) {
    // Also resets the other two keywords and both transition values, so that the state of an
    // earlier battle doesn't show.
    Render::SetKeyword("_FIRST_TEX", on);
    Render::SetKeyword("_SECOND_TEX", false);
    Render::SetKeyword("_THIRD_TEX", false);
    Render::SetGlobal(FIRST_TRANSITION, 0.0f);
    Render::SetGlobal(SECOND_TRANSITION, 0.0f);
}

void CLevelController::InitRooms() {
    EArenaEvent event = ArenaEvent();
    // EarlyInit runs for all rooms before the first Init, even for those that are switched off
    // below.
    for (auto& room : rooms)
        if (room)
            room->EarlyInit();
    for (auto& baker : meshBakers) {
        // OnBuild fills this list, so an empty entry calls for a new build of the scene. The other
        // meshes are still baked.
        if (!baker) {
            Log::Error("MeshBaker je rozhozený - zkus přeuložit scenu", this);
            continue;
        }
        if (!baker->Get<CRoomControllerBase>()) // rooms follow when they are entered
            baker->BakeMesh();
    }
    for (size_t i = 0; i < rooms.size(); i++) {
        if (!rooms[i])
            continue;
        // The flags need to overlap, not to be equal, so one room can serve several kinds of run.
        // The index is the position in `rooms`, counting empty and unused entries too, and so
        // doesn't depend on the kind of run.
        if (Overlaps(rooms[i]->ArenaEvent(), event))
            rooms[i]->Init(*this, static_cast<int>(i));
        else
            rooms[i]->GetObject().SetActive(false);
    }
}

// Runs before DoEnterGame, so that the hero exists when the first room is entered. His health
// comes from the run, which may be a resumed one.
void CLevelController::SpawnPlayer() {
    CPlayer* player = Instantiate(Game().PlayerTemplate());
    Require(player, "The hero has no template");
    player->Init();
    player->DoSpawn({}, Quat(), Run().Health());
}

void CLevelController::SpawnMinions() {
    int number = 0;
    for (auto& [id, minion] : Run().Minions) {
        // Minions take the spawn points in the order in which the run lists them: the first gets
        // point 0, the second point 1.
        std::optional<Vec3> position = CurrentRoom->GetMonionSpawnPoint(number++);
        if (!position) {
            // Falls back to a place beside the hero: (5, 0, 5) if he stands at (3, 0, 4). If the
            // navigation finds no point near it, this raw position is used.
            position = Game().PlayerReference().Player->Position() + Vec3{2, 0, 1};
            position = Navigation::Nearest(*position, 5).value_or(*position);
            Log::Error(
                Format("Roomm {0} nema nadefinovany spawn point pro miniona na index {1}", CurrentRoomId, number),
                this);
        }
        Game().EnemyManager->SpawnAi(id, *position, Quat(), 0);
    }
}

void CLevelController::DoEnterGame() {
    CPlayerInfo& run = Run();
    // The timer of a time-limited run must be set before the first room is entered, which may already save it.
    levelTimer = run.TimeLimitedStart();
    LuckyWheelsSeen = run.LuckyWheelsSpun();
    // A debug room takes precedence over both a saved and a new run.
    if (!CConfigDebug::Switches().roomToDebug.empty())
        return TryGoNextRoom(true);
    // The saved round was already won, so the hero returns to its room instead of playing it
    // again.
    if (run.IsLoadedFromSave() && run.CurrentRoundCompleted())
        return RestoreRun();
    CRoomControllerBase* room = nullptr;
    if (!run.IsLoadedFromSave()) {
        // CurrentRound counts from 0 but GetRoomTypeAt from 1, so a run in round 0 asks for
        // position 1.
        room = GetNextRoom(GetRoomTypeAt(CurrentRound() + 1), ArenaEvent(), true);
    } else {
        // An unfinished round is resumed by way of the start room. The saved index is set after
        // GetNextRoom, so that it applies to the move that follows; RestoreRun sets it before the
        // call to get that very room at once.
        room = GetNextRoom(ERoomType::Start, ArenaEvent(), false);
        run.SetNextRoomIndex(run.SavedRoomIndex());
    }
    Require(room, "The chapter has no start room");
    SetNewRoom(room, run.IsLoadedFromSave(), true);
}

// Returns to the room that was completed last and pays its pending reward. In another version of the chapter this may
// be another room.
void CLevelController::RestoreRun() {
    CPlayerInfo& run = Run();
    // Read before the room is entered, as the entrance may change the state of the run.
    const bool isRewardPending = run.IsRoomRewardPending();
    run.SetNextRoomIndex(run.ResumedRoomIndex());
    CRoomControllerBase* room = GetNextRoom(ERoomType::None, ArenaEvent(), true);
    Require(room, "The chapter has no room for the resumed run");
    SetNewRoom(room, true, true);
    // Raises just the event, with false as for a room completed by play, so that its listeners pay
    // the reward. The bookkeeping of OnRoomCompleted isn't repeated.
    if (isRewardPending)
        OnRoomCompletedEvent.Invoke(room, false);
    run.SetSavedRoomIndex(room->Index(), room->RoomType() == ERoomType::Extra);
    run.SetSavedRoomInvalid(); // the room is completed, so there is nothing to continue
}

// --- Changing rooms --------------------------------------------------------------------------------------------------

const CConfigStaticChapterBase::CChapterData& CLevelController::ChaptersCfg() const {
    auto* found = CConfigGameValues::chapters()[chapter];
    Require(found, "The chapter has no row in the table of chapters");
    return *found;
}
const CConfigStaticChapterBase::CGameModeData& CLevelController::GameMode() const {
    auto* found = ChaptersCfg()[ArenaEvent()];
    Require(found, "The chapter has no rules for this kind of run");
    return *found;
}
CCameraBorder* CLevelController::CamBorder() const { return CurrentRoom ? CurrentRoom->CamBorder() : nullptr; }
int CLevelController::CurrentRound() const { return Run().CurrentRound(); }
// With 20 rooms, round 19 is the last: 19 + 1 >= 20. The comparison also holds for a saved round
// beyond the end of the chapter.
bool CLevelController::IsLastRound() const { return CurrentRound() + 1 >= GameMode().roomsCount; }
EArenaEvent CLevelController::ArenaEvent() const { return Run().ArenaEvent(); }

void CLevelController::OnUpdate() {
    // The clock stands still in the start room. IsNull is tested before ArenaEvent, which reads
    // the run through the battle.
    if (!CurrentRoom || CGameController::IsNull() || ArenaEvent() != EArenaEvent::TimeLimited ||
        CurrentRoom->RoomType() == ERoomType::Start)
        return;
    levelTimer -= Time::Delta();
    Run().SetEventTimeLimitedTime(levelTimer);
    CUiHud* hud = Game().Hud();
    if (!hud)
        return;
    // The timer may fall below zero while a lock or a room change holds the end back. The display
    // then gets the negative value, and the run ends once both are gone.
    if (levelTimer < 0 && IsEventEndPossible()) {
        hud->OnTimeLimitedEnd();
        hud->OnTimeLimitedRefresh(0);
    } else {
        hud->OnTimeLimitedRefresh(levelTimer);
    }
}

// With a debug room set, a move leads into that same room again, so the rooms are reset first. An
// unknown id is logged, and the normal choice follows.
CRoomControllerBase* CLevelController::NextRoomForMove(bool isInitialEntrance) {
    const std::string& debugged = CConfigDebug::Switches().roomToDebug;
    if (!debugged.empty()) {
        ResetRooms(ERoomType::None, nullptr);
        for (auto& room : rooms)
            if (room && room->RoomId() == debugged)
                return room.Get();
        Log::Error("Nenalezen debug room " + debugged, this);
    }
    // A move asks for the round after the current one. Counted from 1, the current round 0 is
    // position 1, so the next is position 2.
    return GetNextRoom(GetRoomTypeAt(CurrentRound() + (isInitialEntrance ? 0 : 2)), ArenaEvent(), true);
}

void CLevelController::OpenEnding() {
    EMenuIngame ending =
        ArenaEvent() == EArenaEvent::Standard ? EMenuIngame::EndingScreen : EMenuIngame::ArenaEndingScreen;
    Game().MenuManager()->ReplaceMenu(ending);
}

// Ends the run, or the hero would be stuck at the exit.
void CLevelController::EndWithoutRoom() {
    // The logged number counts from 1: if the hero leaves round 3, the fourth one, the missing
    // round is 5.
    Log::Error("No room is left for round " + ToText(CurrentRound() + 2), this);
    OpenEnding();
}

void CLevelController::TryGoNextRoom(bool isInitialEntrance) {
    if (!moveToNextRoomBlockers.IsEmpty())
        return;
    if (isInitialEntrance)
        return GoNextRoom(NextRoomForMove(true));
    // Called in each frame while the hero is at the exit. Choosing a room uses random values and changes the run, so it
    // must come last.
    if (IsBlendingToNewRoom)
        return;
    // The last round opens the ending, except in training, which starts over with fresh rooms.
    // SetNewRoom later adds 1 to the 0 set here, so the new pass goes on with round 1.
    if (IsLastRound()) {
        if (ArenaEvent() != EArenaEvent::Training)
            return OpenEnding();
        ResetRooms(ERoomType::None, nullptr);
        Run().SetCurrentRound(0);
    }
    CRoomControllerBase* next = NextRoomForMove(false);
    // Checked before the screen is covered, so that the ending screen doesn't open behind a closed
    // cover.
    if (!next)
        return EndWithoutRoom();
    // The callback holds a Ref because the room may be destroyed while the screen closes.
    // GoNextRoom then enters nothing.
    CoverScreen(next->RoomType() == ERoomType::Boss ? 0.6f : 0.5f, [this, next = Ref<CRoomControllerBase>(next)] {
        GoNextRoom(next.Get());
        TryForceSave();
    });
}

// The screen stays covered until `reveal` runs. Without a fight or a showroom that happens at
// once; otherwise PlayBossAnim receives it as its callback, and the post-processing stays off
// until then.
void CLevelController::IntroduceBosses() {
    auto* room = dynamic_cast<CRoomControllerFight*>(CurrentRoom.Get());
    auto reveal = [this] {
        if (Game().PostProcessController())
            Game().PostProcessController()->SetActive(true);
        UncoverScreen(0.3f);
    };
    if (!room || !Game().BossShowroom)
        return reveal();
    if (Game().PostProcessController())
        Game().PostProcessController()->SetActive(false);
    // Needs the new room to be entered already, because the introduction shows the enemies spawned
    // there.
    Game().BossShowroom->PlayBossAnim(room->GetSpawnedAis(), reveal);
}

void CLevelController::GoNextRoom(CRoomControllerBase* room) {
    auto enter = [this, next = Ref<CRoomControllerBase>(room)] {
        if (next)
            DoGoNextRoom(next.Get());
    };
    // There is no room to leave at the start of a run, so the first one is entered without an ad.
    if (!CurrentRoom)
        return enter();
    bool afterBoss = CurrentRoom->RoomType() == ERoomType::Boss;
    // The old room stays current during the ad; leaving it and entering the next one both happen
    // in the callback. By then the level or its room may be gone, so both are checked again.
    BattleHost().TryPlayInterstitial(afterBoss ? EAdSources::GoNextRoomAfterBoss : EAdSources::GoNextRoom,
                                     [self = Ref<CLevelController>(this), enter] {
                                         if (!self) // the battle ended during the ad
                                             return;
                                         if (self->CurrentRoom)
                                             self->CurrentRoom->OnRoomExit();
                                         enter();
                                     });
}

void CLevelController::DoGoNextRoom(CRoomControllerBase* room) {
    SetNewRoom(room, false, false);
    // A boss room stays covered here, because IntroduceBosses uncovers it. For other rooms
    // BlendInNewRoom does nothing if no cover is up.
    if (room->RoomType() != ERoomType::Boss)
        BlendInNewRoom();
    else if (IsBlendingToNewRoom) // no introduction if the run starts in the boss room
        IntroduceBosses();
}

void CLevelController::TryForceSave() {
    // Saves in the rounds 0, 5, 10 and so on.
    if (CurrentRound() % 5 == 0)
        Game().Save();
}

// In scenes without a UiRoomChangeBlend, rooms change visibly.
void CLevelController::CoverScreen(float seconds, std::function<void()> closed) {
    // Set before the blend starts, because TryGoNextRoom is called again in the next frame and
    // must find it.
    IsBlendingToNewRoom = true;
    if (Game().RoomChangeBlend())
        Game().RoomChangeBlend()->DoBlendIn(seconds, std::move(closed));
    else if (closed)
        closed();
}

void CLevelController::UncoverScreen(float seconds) {
    // The flag falls when the blend reports its end, not when it starts. Until then neither a move
    // nor the end of a timed run can begin.
    auto open = [this] { IsBlendingToNewRoom = false; };
    if (Game().RoomChangeBlend())
        Game().RoomChangeBlend()->DoBlendOut(seconds, open);
    else
        open();
}

void CLevelController::BlendOutOldRoom(std::function<void()> onFullBlend) {
    // During a running change the callback is dropped, not queued.
    if (!IsBlendingToNewRoom)
        CoverScreen(0.5f, std::move(onFullBlend));
}

void CLevelController::BlendInNewRoom() {
    if (IsBlendingToNewRoom)
        UncoverScreen(0.5f);
}

// Unlike TryGoNextRoom, it shows no ad and chooses the room once the screen is covered. An extra
// room doesn't advance the round: after a detour from round 4 the hero continues with round 5.
void CLevelController::TryGoExtraRoom() {
    if (!moveToNextRoomBlockers.IsEmpty())
        return;
    BlendOutOldRoom([this] {
        if (CurrentRoom)
            CurrentRoom->OnRoomExit();
        if (CRoomControllerBase* room = GetNextRoom(ERoomType::Extra, ArenaEvent(), true))
            SetNewRoom(room, false, false);
        else
            EndWithoutRoom();
        // Also needed after EndWithoutRoom, or the cover would stay closed.
        BlendInNewRoom();
    });
}

void CLevelController::SetNewRoom(CRoomControllerBase* room, bool loadedFromSave, bool isInitialSet) {
    if (tilingEnviro)
        tilingEnviro->BindToRoom(*room);
    CurrentRoom = room;
    // Set before OnRoomEnter, so that code running during the entrance finds the grid of the new
    // room.
    CurrentBattle::SetGrid(room->Grid());
    // A first entrance, a resumed room and an extra room keep the round. It advances before
    // OnRoomEnter, which gets it counted from 1: a move from round 3 sets 4 and passes 5.
    if (!loadedFromSave && !isInitialSet && room->RoomType() != ERoomType::Extra)
        Run().SetCurrentRound(CurrentRound() + 1);
    Service<CrashReports>().Line(Format("room {0}, round {1}", room->RoomId(), CurrentRound() + 1));
    room->OnRoomEnter(CurrentRound() + 1, loadedFromSave);
    // Set before the event, whose listeners may ask CGameController::DescribeRoom for this id.
    CurrentRoomId = room->RoomId();
    OnRoomChanged.Invoke(room);
    if (auto* baker = room->Get<CMeshBaker>()) // after its look was chosen
        baker->BakeMesh();
    if (dynamicPropsManager)
        dynamicPropsManager->SpawnDynamicProps();
}

void CLevelController::OnRoomCompleted(CRoomControllerBase& room, bool wasInitiallyCompleted) {
    OnRoomCompletedEvent.Invoke(&room, wasInitiallyCompleted);
    if (tilingEnviro)
        tilingEnviro->PlayRoomExitOpenAnim();
    // Shots still in flight would otherwise outlast the fight.
    if (Game().ProjectilesManager)
        Game().ProjectilesManager->DisableAll();
    CPlayerInfo& run = Run();
    // For a room that was complete from the start, the saved time and the saved room stay as they
    // are.
    if (!wasInitiallyCompleted) {
        run.SetEventTimeLimitedTime(levelTimer);
        run.SetSavedRoomInvalid();
    }
    // Recorded in both cases, so that a resumed run can return to the room completed last, see
    // RestoreRun.
    run.SetCurrentRoomCompletedForSave();
    run.SetLastRoomIndex(room.Index());
    run.SaveRandomUsesCount(ERandomType::Mission);
}

// --- Door locks and end of the run -----------------------------------------------------------------------------------

bool CLevelController::IsEventEndPossible() const { return moveToNextRoomBlockers.IsEmpty() && !IsBlendingToNewRoom; }

void CLevelController::TryEndMission(bool ignoreExtraLives, bool ignoreRevives) {
    // DoEndMission adds a blocker while it runs, so a second call during that time is ignored.
    if (missionEndBlockers.IsEmpty())
        StartRoutine(DoEndMission(ignoreExtraLives, ignoreRevives));
}

Routine CLevelController::DoEndMission(bool ignoreExtraLives, bool ignoreRevives) {
    // A local of the routine, so that the blocker is released on whichever path the routine ends.
    CBlockers::Hold missionEndDelayBlocker;
    missionEndBlockers.Add(missionEndDelayBlocker);
    CPlayerInfo& run = Run();
    // A function rather than a stored value, because it is asked again after the wait. In the
    // tutorial the hero has a life even with a count of 0, unless ignoreExtraLives is set.
    const auto hasLife = [&] { return !ignoreExtraLives && (run.ExtraLives() > 0 || chapter == EChapterId::Tutorial); };
    if (!hasLife()) // saved now, so that closing the game can't undo the death
        Game().EndRun();
    co_await Seconds(1);
    if (Game().HasEnded()) // he died while the run was being ended
        co_return;
    // An extra life revives the hero two seconds after the death; the ending or the revive menu
    // opens after one.
    if (hasLife()) {
        co_await Seconds(1);
        if (chapter == EChapterId::Tutorial)
            CAnalytics::PlayerTutorialDead(CurrentRoomId, ActiveSpawnId(-1));
        run.UseExtraLive();
        ReviveHero(true);
        Game().PlayerReference().Player->PlayExtraLiveParticle();
    } else if (ignoreRevives || run.RevivesCount() <= 0) {
        OpenEnding();
    } else {
        Game().MenuManager()->ReplaceMenu(EMenuIngame::Revive);
    }
}

void CLevelController::UseRevive(bool revivedForHardCurrency) {
    Run().UseRevive(revivedForHardCurrency);
    ReviveHero(false);
}

void CLevelController::ReviveHero(bool isExtraLive) {
    Game().PlayerReference().Player->Revive(isExtraLive);
    // Takes back the EndRun that DoEndMission called at the death. After an extra life there may
    // be nothing to take back.
    Game().CancelEnd();
}

void CLevelController::OnCinematicStart() {
    // Borrows the flag of the room change, so that neither a move through the exit nor the end of
    // a timed run interrupts the cinematic.
    IsBlendingToNewRoom = true;
    Game().SetActiveRootGameCanvas(false);
}
void CLevelController::OnCinematicEnd() {
    IsBlendingToNewRoom = false;
    Game().SetActiveRootGameCanvas(true);
}
// Pausing shows the interface, and resuming hides it again.
void CLevelController::OnCinematicPause(bool pause) { Game().SetActiveRootGameCanvas(pause); }

// The caller chooses the value for rooms without a fight: DoEndMission passes -1 and
// SendGameEndAnalytics passes 0.
int CLevelController::ActiveSpawnId(int outsideFights) const {
    auto* fight = dynamic_cast<CRoomControllerFight*>(CurrentRoom.Get());
    return fight ? fight->ActiveSpawnId() : outsideFights;
}

void CLevelController::SendGameEndAnalytics() {
    CAnalytics::GameEnd(chapter, ArenaEvent(), Run().IsHeroMode(), CurrentRound() + 1, CurrentRoomId, ActiveSpawnId(0));
}

// --- Enemies of the chapter ------------------------------------------------------------------------------------------

const std::vector<CEnemiesToPreload>& CLevelController::GetLevelEnemiesForPool() {
    // OnBuild normally fills the list, so this covers levels without stored data. A level without
    // enemies searches again at each call.
    if (enemiesPoolData.empty())
        RefreshLevelEnemiesPoolData();
    return enemiesPoolData;
}

void CLevelController::RefreshLevelEnemiesPoolData() {
    enemiesPoolData.clear();
    // Only the largest count matters, because one room is played at a time.
    auto add = [this](const CEnemiesToPreload& entry) {
        // If one room needs 3 of an enemy and another 5 for the same event, a single entry with 5
        // remains, not 8. The same enemy under another event gets its own entry.
        for (CEnemiesToPreload& known : enemiesPoolData)
            if (known.id == entry.id && known.eventId == entry.eventId) {
                known.count = std::max(known.count, entry.count);
                return;
            }
        enemiesPoolData.push_back(entry);
    };
    // Empty entries and rooms without a fight fail the cast and are skipped, as are test rooms.
    for (auto& room : rooms)
        if (auto* fight = dynamic_cast<CRoomControllerFight*>(room.Get()); fight && !fight->IsTestRoom())
            for (const CEnemiesToPreload& entry : fight->GetPossibleRoomEnemiesForPool())
                add(entry);
    // Pools one of these for the tutorial even if its rooms list none.
    if (chapter == EChapterId::Tutorial)
        add({EAiId::ZombieTutorial, EArenaEvent::Standard, 1});
}

void CLevelController::OnBuild(BuildContext& context) {
    // Starts at the root, so that rooms and bakers outside this object's own branch are found too.
    Transform& root = GetTransform().Root();
    meshBakers.clear();
    for (CMeshBaker* baker : root.AllInChildren<CMeshBaker>(true))
        meshBakers.emplace_back(baker);
    rooms.clear();
    for (CRoomControllerBase* room : root.AllInChildren<CRoomControllerBase>(true)) {
        // Compares with the rooms collected so far, so a clash is reported at the later room.
        // NextRoomForMove takes the first room with a matching id, so a duplicate could not be
        // reached there.
        for (auto& other : rooms)
            if (other->RoomId() == room->RoomId())
                context.Error("Room " + room->RoomId() + " ma duplicitni room id", room);
        rooms.emplace_back(room);
    }
    // Levels outside of the bundles belong to no chapter.
    if (context.PathOf(&root.GetObject()).find(':') != std::string::npos)
        CheckEarlyEnemies(context);
    // Must follow the loop above, because it goes through the finished list of rooms.
    RefreshLevelEnemiesPoolData();
}

// Refuses enemies that only appear in later chapters.
void CLevelController::CheckEarlyEnemies(BuildContext& context) const {
    const CConfigStaticChapter& chapters = CConfigGameValues::chapters();
    // The tutorial may show the enemies of the first chapter.
    const int here = chapters.GetChapterOrder(chapter == EChapterId::Tutorial ? EChapterId::Chapter1 : chapter);
    for (const auto& room : rooms) {
        if (room->IsTestRoom())
            continue;
        // Spawns without an enemy, or whose enemy has no configuration, are passed over.
        for (CEnemySpawn* spawn : room->AllInChildren<CEnemySpawn>(true)) {
            const CConfigAi* enemy =
                spawn->enemyId == EAiId::None ? nullptr : CResources::GetEnemyConfig(spawn->enemyId);
            // Compares places in the order of chapters, not ids. An enemy unlocked at place 4 is
            // refused at place 3 and accepted from 4 on.
            if (enemy && here < chapters.GetChapterOrder(enemy->unlockChapter))
                context.Error(
                    Format("Enemak {0} je v chapteru kde nema byt - ma mit unlock az {1} - room {2}, spawn {3}",
                           spawn->enemyId, enemy->unlockChapter, room->Name(), spawn->Name()),
                    spawn);
        }
    }
}

#pragma once
#include "data/CConfigStaticChapterBase.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/ERoomType.h"
#include "engine/CBlockers.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "hud/effects/CSimlyColorGrade.h"
#include "platform/animation/Hash.h"
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class Clip;
class CCameraBorder;
class CDynamicPropsManager;
struct CEnemiesToPreload;
class CMeshBaker;
class CRoomControllerBase;
class CRoomTilingEnviroment;
enum class EChapterId : int32_t;

// One mission: owns the chapter's rooms, moves the hero from one to the next, and decides what happens when he dies.
class CLevelController : public CExtendedBehaviour {
    DESCRIBED(CLevelController)

public:
    CLevelController();
    ~CLevelController() override;

    static constexpr int FIRST_TRANSITION = Hash("_FirstTransition");
    static constexpr int SECOND_TRANSITION = Hash("_SecondTransition");

    virtual void Init();
    virtual ERoomType GetRoomTypeAt(int round); // counted from 1

    // Changing rooms
    void TryGoNextRoom(bool isInitialEntrance);
    void TryGoExtraRoom();
    void BlendOutOldRoom(std::function<void()> onFullBlend);
    void BlendInNewRoom();
    // Starts the next round, except in an extra room or if a flag is set. loadedFromSave: the room is completed.
    void SetNewRoom(CRoomControllerBase* room, bool loadedFromSave, bool isInitialSet);
    void OnRoomCompleted(CRoomControllerBase& room, bool wasInitiallyCompleted);
    void TryForceSave();

    // Room choice: rooms/CLevelRoomChoice.cpp. Each call may return another room.
    CRoomControllerBase* GetNextRoom(ERoomType type, EArenaEvent arenaEvent, bool saveRoomIndex);
    CRoomControllerBase* GetAvalibleRoom(ERoomType type, EArenaEvent arenaEvent, bool saveRoomIndex);
    CRoomControllerBase* ClearAndFindRoom(ERoomType type, EArenaEvent arenaEvent, CRoomControllerBase* exceptRoom);
    CRoomControllerBase* GetAvalibleStandardRoom(ERoomType type, bool saveRoomIndex);
    CRoomControllerBase* GetAvalibleBossRoom(bool saveRoomIndex);
    void ResetRooms(ERoomType type, CRoomControllerBase* exceptRoom);

    // Door locks and end of the run
    void AddMoveNextRoomBlocker(CBlockers::Hold& blocker) { moveToNextRoomBlockers.Add(blocker); }
    bool IsExitBlocked() const { return !moveToNextRoomBlockers.IsEmpty(); }
    void AddMissionEndBlocker(CBlockers::Hold& blocker) { missionEndBlockers.Add(blocker); }
    void TryEndMission(bool ignoreExtraLives, bool ignoreRevives);
    void UseRevive(bool revivedForHardCurrency);
    bool IsEventEndPossible() const;
    void OnCinematicStart();
    void OnCinematicEnd();
    void OnCinematicPause(bool pause);

    // Rewards and difficulty of the current round: RoundRewards.cpp
    int GetXpForCleanedRoom() const;
    int GetSoftCurrencyForCleanedRoom() const;
    float GetPlayerIncommingDamageMod() const;
    float GetEnemyHealthMod() const;
    float GetMedicalKitSpawnChance() const;
    float GetRemoteChapterMod(EChapterId chapter) const;
    void SendGameEndAnalytics();
    // Index of the current fight of the room; `outsideFights` in other rooms.
    int ActiveSpawnId(int outsideFights) const;
    const std::vector<CEnemiesToPreload>& GetLevelEnemiesForPool();

    const CConfigStaticChapterBase::CChapterData& ChaptersCfg() const;
    const CConfigStaticChapterBase::CGameModeData& GameMode() const; // the chapter's rules for this type of run
    CCameraBorder* CamBorder() const;
    EChapterId ChapterId() const { return chapter; }
    const CSimlyColorGrade::CSimpyColorGradeSettings& ColorGradingSettings() const { return colorGradingSettings; }
    const std::vector<Ref<CRoomControllerBase>>& Rooms() const { return rooms; }
    int CurrentRound() const; // counted from 0, but content and rules count from 1
    bool IsLastRound() const; // the run ends after this room; a training starts again
    EArenaEvent ArenaEvent() const;

    Ref<CRoomControllerBase> CurrentRoom;
    int LuckyWheelsSeen = 0;
    std::string CurrentRoomId;
    CEvent<CRoomControllerBase*> OnRoomChanged;
    CEvent<CRoomControllerBase*, bool> OnRoomCompletedEvent;
    bool IsBlendingToNewRoom = false;

    // Collects the rooms and their possible enemies at content build time.
    void OnBuild(BuildContext& context);
    void SetBorder(std::unique_ptr<CRoomTilingEnviroment> border); // called by CRoomBorderBuilder at content build time

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

    // authored
    EChapterId chapter = {};
    Ref<Clip> cameraAnimation;
    std::vector<Ref<CRoomControllerBase>> rooms; // saves refer to the rooms by their index
    std::vector<Ref<CMeshBaker>> meshBakers;
    std::unique_ptr<CRoomTilingEnviroment> tilingEnviro;
    Ref<CDynamicPropsManager> dynamicPropsManager;
    std::vector<CEnemiesToPreload> enemiesPoolData;
    CSimlyColorGrade::CSimpyColorGradeSettings colorGradingSettings;

private:
    void DoEnterGame();
    void RestoreRun();
    void InitRooms();
    void SpawnPlayer();
    void SpawnMinions();
    void SetTransitionTextures(bool on);
    CRoomControllerBase* NextRoomForMove(bool isInitialEntrance);
    CRoomControllerBase* FindRoom(ERoomType type, bool saveRoomIndex, bool forThisRound = true);
    void CoverScreen(float seconds, std::function<void()> closed);
    void UncoverScreen(float seconds);
    void OpenEnding();
    void EndWithoutRoom();
    void IntroduceBosses();
    void GoNextRoom(CRoomControllerBase* room);
    void DoGoNextRoom(CRoomControllerBase* room);
    Routine DoEndMission(bool ignoreExtraLives, bool ignoreRevives);
    void ReviveHero(bool isExtraLive);

    void RefreshLevelEnemiesPoolData();
    void CheckEarlyEnemies(BuildContext& context) const;

    CBlockers moveToNextRoomBlockers;
    CBlockers missionEndBlockers;
    float chapterRemoteDifficultyMod = 1;
    float levelTimer = 0;
};

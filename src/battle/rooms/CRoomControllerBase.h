#pragma once
#include "battle/rooms/IRoomListener.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/ERoomType.h"
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviour.h"
#include <optional>
#include <set>
#include <string>
#include <vector>

class CCameraBorder;
class CCustomRoomDataBase;
class CEncounterPoint;
class CLevelController;
class CLevelEntrance;
class CMedicalKit;
class CMeshBaker;
class CRoomEncounterBase;
class CRoomGrid;
class CRoomPoint;
class CScrapParticle;
class CTileBasedGrid;
class CTileBasedGridElement;
enum class ECustomRoomDataType : int32_t;
enum class ERoomEncounterId : int32_t;
enum class EAbilityId : int32_t;

// Base of all rooms of a chapter: entrance, exit, contents and completion.
class CRoomControllerBase : public CExtendedBehaviour {
    DESCRIBED(CRoomControllerBase)

public:
    // Set-up, when the scene starts
    void EarlyInit();
    void Init(CLevelController& controller, int index);

    virtual ERoomType RoomType() const = 0;
    virtual std::optional<std::string> GetSaveData() const { return {}; }
    virtual void SetSaveData(const std::string&) {}
    virtual const std::set<EAbilityId>* GetAbilitiesExcludedForGenerationInThisRoom() const { return nullptr; }
    virtual bool IsAvalibleForRound(int, EArenaEvent) const { return true; }
    // Chooses the encounters that appear when the hero enters (true) or has completed the room (false).
    virtual std::optional<std::vector<ERoomEncounterId>> GetEncounters(bool) { return {}; }
    virtual void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete); // the round counts from 1
    virtual void ActiveteAlies();
    virtual void OnRoomExit();
    virtual void Reset();
    // wasInitiallyCompleted: without rewards, as in a continued run.
    virtual void SetCompleted(bool state, bool wasInitiallyCompleted);
    virtual void OnRoomCheatSkip() {}

    std::string RoomId() const { return std::string(Name()); }
    template <class T> T* GetCustomData(ECustomRoomDataType type) const {
        return dynamic_cast<T*>(FindCustomData(type));
    }
    std::optional<Vec3> GetMonionSpawnPoint(int index) const;
    void SetActive(bool state);
    void SetActiveCustomObject(int index, bool state);
    CTileBasedGridElement* GetTileCell(Vec3 position) const; // null without a tile grid
    void TeleportPlayerToEntrance();
    Transform& GetEncounterPos(); // another one at each call
    Vec3 GetMedicalKitPos() const;
    bool SpawnEncounters(bool isRoomEnter);
    void OnEncounterPurposeCompleted(CRoomEncounterBase* encounter);
    // The hero can't leave the room until the drop has reached him.
    void TrySpawnMedicalKit();
    void TrySpawnScrap(Vec3 position);
    void CollectDrops(); // collects the drops that are still flying to the hero

    CRoomGrid* Grid() const { return grid.Get(); }
    CCameraBorder* CamBorder() const { return camBorder.Get(); }
    bool IsCompleted() const { return isCompleted; }
    // Completed, and no drop is still flying to the hero.
    bool IsOpen() const { return isCompleted && goNextRoomBlockers.IsEmpty(); }
    bool IsTestRoom() const { return isTestRoom; }
    int Index() const { return index; }
    CLevelEntrance* Entrance() const { return entrance.Get(); }
    CRoomPoint* Exit() const { return exit.Get(); }
    EArenaEvent ArenaEvent() const { return arenaEvent; }

    void OnBuild(BuildContext& context);

protected:
    void OnUpdate() override; // checks whether the hero is at the exit
    virtual void OnSceneSave(BuildContext&) {}
    void ActivateAlies(float delay);
    // The room isn't completed before the encounter is. Null if the encounter has nothing to offer.
    CRoomEncounterBase* PlaceEncounter(ERoomEncounterId id);
    void CompleteEncounters(); // all that are left, newest first
    bool HasEncounters() const { return !encounters.empty(); }
    CLevelController& LevelController() const { return *levelControler; }

    // authored
    EArenaEvent arenaEvent = EArenaEvent::Standard;
    bool setActiveDarkRoomKeyword = false;
    Ref<CLevelEntrance> entrance;
    Ref<CRoomPoint> exit;
    std::vector<Ref<CLevelEntrance>> minionSpawnPoints;
    std::vector<Ref<SceneObject>> roomListeners;
    std::vector<Ref<CEncounterPoint>> encounterPositions;
    Ref<SceneObject> overrideMedicalKitSpawnPoint;
    bool isTestRoom = false;
    std::vector<Ref<SceneObject>> customReferencedObject;

private:
    CCustomRoomDataBase* FindCustomData(ECustomRoomDataType type) const;
    void MakeBoundary();
    void TeleportAlies();

    Ref<CRoomGrid> grid;
    Ref<CCameraBorder> camBorder;
    Ref<CMeshBaker> staticBatcher;
    Ref<CTileBasedGrid> tileGrig;
    std::vector<Ref<IRoomListener>> listeners;
    std::vector<Ref<CCustomRoomDataBase>> customRoomDatas;
    Ref<CLevelController> levelControler;
    int index = 0;
    bool isCompleted = false;
    size_t nextEncounterPosIndex = 0;
    CBlockers goNextRoomBlockers;
    CBlockers::Hold medicalKitBlocker, scrapBlocker;
    Ref<CMedicalKit> medicalKit;
    Ref<CScrapParticle> scrapDrop;
    std::vector<Ref<CRoomEncounterBase>> encounters;
};

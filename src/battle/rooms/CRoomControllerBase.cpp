/*
 * Runs a room from set-up to exit. EarlyInit must come before Init, which builds the boundary from
 * the grid and leaves the room inactive. OnRoomEnter shows it, moves the hero and his allies in,
 * and either completes it at once or spawns encounters. These report back through
 * OnEncounterPurposeCompleted, which completes the room when the list is empty. Drops hold
 * blockers until they are collected, so OnUpdate asks for the next room only once the room is
 * completed, the blockers are released and the exit is reached.
 */
#include "battle/rooms/CRoomControllerBase.h"
#include "agents/CHitzoneWithoutOwner.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentAlies.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CObjectLayer.h"
#include "battle/drops/CMedicalKit.h"
#include "battle/drops/CScrapParticle.h"
#include "battle/encounters/CRoomEncounterBase.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/grid/CTileBasedGrid.h"
#include "battle/rooms/CCustomRoomDataBase.h"
#include "battle/rooms/CEncounterPoint.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomPoint.h"
#include "battle/view/CCameraBorder.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EChapterId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/core/Threads.h"
#include "platform/maths/Random.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/NavSurface.h"
#include "platform/navigation/Navigation.h"
#include "platform/physics/BoxCollider.h"
#include "platform/physics/Physics.h"
#include "platform/render/Render.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"
#include "pools/CPoolHolder.h"
#include "pools/EPoolOthers.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"
#include "services/CAnalytics.h"
#include "services/CSoundEngine.h"

DESCRIBE(CRoomControllerBase, CExtendedBehaviour)
    FIELDS(arenaEvent, setActiveDarkRoomKeyword, entrance, exit, minionSpawnPoints, roomListeners, encounterPositions,
           overrideMedicalKitSpawnPoint, isTestRoom, customReferencedObject)
    ATTRIBUTES(NEEDED(entrance))
END

constexpr uint32_t scrapSound = 2539553803;

// Dereferences without a check, so call it only while the battle has a player.
static CPlayer& Player() { return *Game().PlayerReference().Player; }

void CRoomControllerBase::EarlyInit() {
    // Each room needs a grid; unlike the parts that Init looks up, it is used without a null
    // check.
    grid = Get<CRoomGrid>();
    grid->Init();
}

void CRoomControllerBase::Init(CLevelController& controller, int newIndex) {
    levelControler = &controller;
    index = newIndex;
    camBorder = Get<CCameraBorder>();
    staticBatcher = Get<CMeshBaker>();
    tileGrig = Get<CTileBasedGrid>();
    if (tileGrig)
        tileGrig->Init();
    if (camBorder)
        camBorder->Init();
    for (auto& object : roomListeners)
        if (object)
            for (IRoomListener* listener : object->GetAll<IRoomListener>()) {
                listeners.emplace_back(listener);
                listener->OnRoomInited();
            }
    for (CCustomRoomDataBase* data : AllInChildren<CCustomRoomDataBase>(true)) {
        customRoomDatas.emplace_back(data);
        data->Init(*this);
    }
    // Comes after the listeners are collected, so they are told about the inactive state too. It
    // also makes the mesh baker hide its source parts.
    SetActive(false);
    MakeBoundary();
}

// Invisible walls and a floor around the room, which stop all projectiles and falling objects.
void CRoomControllerBase::MakeBoundary() {
    // In a room of 20 by 30, the walls across z stand 15 + 5 = 20 from the centre and are 2 * 20 =
    // 40 wide. Those across x stand 10 + 5 = 15 away and are 60 wide. The walls therefore overlap
    // at the corners, which holds for sizes from 10 upwards.
    Vec3 size = grid->GridSize().GetVector3();
    Vec3 center = Position() + grid->PositionOffset().GetVector3();
    // a is half the width of the box and b its full height. For the floor, which is turned by 90
    // degrees, b runs along z.
    struct Side {
        Vec3 position;
        Vec3 forward;
        float a, b;
    };
    // The floor's centre is 0.5 below the room's and its box is 1 thick, so its top is level with
    // the room's centre.
    const Side sides[] = {
        {{0, 0, size.z / 2 + 5}, {0, 0, 1}, size.x, 20},
        {{0, 0, -size.z / 2 - 5}, {0, 0, -1}, size.x, 20},
        {{-size.x / 2 - 5, 0, 0}, {-1, 0, 0}, size.z, 20},
        {{size.x / 2 + 5, 0, 0}, {1, 0, 0}, size.z, 20},
        {{0, -0.5f, 0}, {0, 1, 0}, 20, size.z},
    };
    for (const Side& side : sides) {
        SceneObject& wall = SceneObject::Create("Collider", &GetTransform());
        bool isFloor = side.forward.y > 0;
        // The ray in TeleportPlayerToEntrance looks for both of these layers.
        wall.SetLayer(isFloor ? CObjectLayer::Ground() : CObjectLayer::StaticGeometry());
        wall.SetTag("SoundStatic");
        wall.GetTransform().SetPosition(center + side.position);
        // LookRotation is ambiguous for a floor, which faces straight up, so set its rotation directly.
        wall.GetTransform().SetRotation(isFloor ? Euler(-90, 0, 0) : LookRotation(side.forward));
        auto* box = wall.Add<BoxCollider>();
        box->SetSize({2 * side.a, side.b, 1});
        wall.Add<CHitzoneWithoutOwner>();
    }
}

void CRoomControllerBase::SetActive(bool state) {
    SetEnabled(state);
    if (staticBatcher)
        staticBatcher->SetVisible(state);
    for (size_t i = 0; i < listeners.size(); i++)
        if (listeners[i])
            listeners[i]->OnRoomActivate(state);
}

void CRoomControllerBase::SetActiveCustomObject(int index, bool state) {
    // An index out of range or an empty slot is ignored. The parameter hides the member index,
    // which is the room's own number.
    if (index >= 0 && static_cast<size_t>(index) < customReferencedObject.size())
        if (auto& object = customReferencedObject[static_cast<size_t>(index)])
            object->SetActive(state);
}

CCustomRoomDataBase* CRoomControllerBase::FindCustomData(ECustomRoomDataType type) const {
    // The first match wins, so a second data object of the same type is not found. GetCustomData
    // then casts the result and gives null if the class differs.
    for (auto& data : customRoomDatas)
        if (data && data->DataType() == type)
            return data.Get();
    return nullptr;
}

std::optional<Vec3> CRoomControllerBase::GetMonionSpawnPoint(int index) const {
    // With three points the valid indices are 0 to 2. Others, and empty slots, give no value, so
    // callers must check.
    if (index < 0 || static_cast<size_t>(index) >= minionSpawnPoints.size() ||
        !minionSpawnPoints[static_cast<size_t>(index)])
        return {};
    return minionSpawnPoints[static_cast<size_t>(index)]->Position();
}

CTileBasedGridElement* CRoomControllerBase::GetTileCell(Vec3 position) const {
    return tileGrig ? tileGrig->GetTileCell(position) : nullptr;
}

void CRoomControllerBase::TeleportPlayerToEntrance() {
    Transform& transform = entrance->GetTransform();
    LayerMask ground = LayerMask::Of(CObjectLayer::StaticGeometry()) | LayerMask::Of(CObjectLayer::Ground());
    // Starts 1 above the entrance and reaches 2 down, so it finds ground up to 1 below it. Without
    // a hit the entrance's own height is used. Either way the hero starts 0.1 higher, to keep him
    // out of the ground.
    std::optional<RayHit> hit = Physics::Ray(transform.Position() + Vec3{0, 1, 0}, {0, -1, 0}, 2, ground);
    if (!hit)
        Log::Error("WTF? - nepovedlo sa najit vhody point pro spawn hrace", this);
    Player().Teleport((hit ? hit->point : transform.Position()) + Vec3{0, 0.1f, 0}, transform.Rotation());
}

void CRoomControllerBase::TeleportAlies() {
    Vec3 player = Player().Position();
    // A copy, so a change to the manager's list during the calls can't disturb the loop.
    auto alies = Game().EnemyManager->alies;
    for (auto& ally : alies)
        if (ally) {
            // The y of the random point serves as z. For (0.6, -0.8, 0) the ally lands 1.6 away in
            // x and 0.2 in z, at the hero's height.
            Vec3 beside = Random::OnSphere();
            ally->Teleport({player.x + beside.x + 1, player.y, player.z + beside.y + 1}, Quat());
            ally->SetState(EEnemyStateId::None);
        }
    // Virtual, so a derived room can wake the allies later, as the boss room does.
    ActiveteAlies();
}

void CRoomControllerBase::ActiveteAlies() { ActivateAlies(0); }

void CRoomControllerBase::ActivateAlies(float delay) {
    auto alies = Game().EnemyManager->alies;
    for (auto& ally : alies)
        if (ally)
            ally->ActivateAi(delay);
}

void CRoomControllerBase::OnRoomEnter(int, bool setRoomAlreadyComplete) {
    // Set on each entry, also to false, or the keyword would stay on from a dark room before.
    Render::SetKeyword("_DARK_ROOM", setActiveDarkRoomKeyword);
    SetActive(true);
    // The hero goes first, because TeleportAlies reads his new position.
    TeleportPlayerToEntrance();
    TeleportAlies();
    if (setRoomAlreadyComplete)
        SetCompleted(true, true);
    else
        SpawnEncounters(true);
}

void CRoomControllerBase::SetCompleted(bool state, bool wasInitiallyCompleted) {
    // Just the change from not completed to completed has effects; a repeated call with true does
    // nothing.
    if (state && !isCompleted) {
        if (!wasInitiallyCompleted)
            TrySpawnMedicalKit();
        if (levelControler->ChapterId() == EChapterId::Tutorial)
            CAnalytics::InGameTutorialRoomComplete(levelControler->CurrentRound() + 1);
        levelControler->OnRoomCompleted(*this, wasInitiallyCompleted);
        for (size_t i = 0; i < listeners.size(); i++)
            if (listeners[i])
                listeners[i]->OnRoomComplete();
    }
    // Set last, so the listeners still see the room as not completed. They must not call
    // SetCompleted(true, ...) themselves, or the block above would run again.
    isCompleted = state;
}

void CRoomControllerBase::CompleteEncounters() {
    // A copy: completed encounters remove themselves from the list.
    auto left = encounters;
    // Tests before it decrements: three encounters give 2, 1, 0, and an empty list ends at once
    // without the unsigned index wrapping.
    for (size_t i = left.size(); i-- > 0;)
        if (left[i])
            left[i]->OnPurposeCompleted();
}

void CRoomControllerBase::OnRoomExit() {
    SetActive(false);
    CompleteEncounters();
    // Drops references to encounters that didn't report back when completed.
    encounters.clear();
}

void CRoomControllerBase::Reset() {
    CompleteEncounters(); // or one that the hero has left would complete the room again
    // Must follow CompleteEncounters, since the last encounter to report back may set the room to
    // completed.
    SetCompleted(false, false);
    // The next visit hands out the encounter points from the first one again.
    nextEncounterPosIndex = 0;
}

bool CRoomControllerBase::SpawnEncounters(bool isRoomEnter) {
    std::optional<std::vector<ERoomEncounterId>> ids = GetEncounters(isRoomEnter);
    // False means that no list was chosen. True doesn't promise that an encounter was placed: the
    // list may be empty, or PlaceEncounter may return null for its entries.
    if (!ids)
        return false;
    for (ERoomEncounterId id : *ids)
        PlaceEncounter(id);
    return true;
}

CRoomEncounterBase* CRoomControllerBase::PlaceEncounter(ERoomEncounterId id) {
    auto* encounter = CPoolHolder::Take<CRoomEncounterBase>(id);
    if (!encounter)
        return nullptr;
    // Checked before GetEncounterPos, so an encounter with nothing to offer uses up no point.
    if (!encounter->HasMenu()) {
        encounter->ReturnToPool();
        return nullptr;
    }
    Transform& transform = GetEncounterPos();
    // The encounter joins the list only after Init. The callback must therefore not fire during
    // Init, or it would find the list without it and could complete the room too early.
    encounter->Init(transform.Position(), transform.Rotation(),
                    Bind<&CRoomControllerBase::OnEncounterPurposeCompleted>(this));
    encounters.emplace_back(encounter);
    return encounter;
}

Transform& CRoomControllerBase::GetEncounterPos() {
    // With two points the first two calls give points 0 and 1, and the third logs an error and
    // falls back to the exit. An empty slot advances the index as well.
    if (nextEncounterPosIndex < encounterPositions.size())
        if (auto& point = encounterPositions[nextEncounterPosIndex++])
            return point->GetTransform();
    Log::Error("Room " + RoomId() + " nema pozice pro encountera", this);
    return exit->GetTransform();
}

void CRoomControllerBase::OnEncounterPurposeCompleted(CRoomEncounterBase* encounter) {
    // An encounter that isn't in the list removes nothing, yet an empty list still completes the
    // room. That has no effect if it is completed already.
    std::erase_if(encounters, [&](auto& one) { return one == encounter; });
    if (encounters.empty())
        SetCompleted(true, false);
}

Vec3 CRoomControllerBase::GetMedicalKitPos() const {
    if (overrideMedicalKitSpawnPoint)
        return overrideMedicalKitSpawnPoint->GetTransform().Position();
    // Measured along the world's z, not the exit's direction: an exit at z = 40 puts the kit at z
    // = 35.
    return exit->Position() - Vec3{0, 0, 5};
}

// Health from a medical kit. Each step is rounded down.
static int HealingOfMedicalKit(const CPlayerInfo& run) {
    // With 1003 maximum health the base is 200 (from 200.6). One LargerFirtAidKits makes extra 1.5
    // * 200 = 300, and a bonus factor of 1 gives 500. Without that ability extra equals base.
    int base = Floor(0.2f * run.MaxHealth());
    int larger = run.GetActiveAbilitiesCount(EAbilityId::LargerFirtAidKits);
    int extra = Floor((1 + 0.5f * static_cast<float>(larger)) * static_cast<float>(base));
    return Floor(run.GetSpecialBonuss(EItemSpecialBonus::HealingFromFirstAidKit, 1) * static_cast<float>(base + extra));
}

void CRoomControllerBase::TrySpawnMedicalKit() {
    // The chance is rolled before the healing is checked, so the roll takes place even when there
    // is nothing to heal.
    if (!CRandom::Happens(ERandomType::Mission, levelControler->GetMedicalKitSpawnChance()) ||
        HealingOfMedicalKit(*Game().PlayerInfo) <= 0) // 0 in the sudden death mode
        return;
    auto* kit = CPoolHolder::Take<CMedicalKit>(EPoolOthers::MedicalKit);
    if (!kit)
        return;
    medicalKit = kit;
    // Added before the kit is placed, so the room isn't open until the callback releases it.
    goNextRoomBlockers.Add(medicalKitBlocker);
    kit->PlaceAt(GetMedicalKitPos(), [this] {
        // Worked out again on pick-up, so abilities gained since the drop count.
        Player().Heal(HealingOfMedicalKit(*Game().PlayerInfo));
        medicalKitBlocker.Release();
    });
}

void CRoomControllerBase::TrySpawnScrap(Vec3 position) {
    int count = Game().PlayerInfo->GetScrapRewardForRoom(levelControler->CurrentRound() + 1);
    if (count <= 0)
        return;
    auto* scrap = CPoolHolder::Take<CScrapParticle>(EPoolOthers::Scrap);
    if (!scrap)
        return;
    scrapDrop = scrap;
    goNextRoomBlockers.Add(scrapBlocker);
    // The first callback pays out the count as it was at the drop, since it is captured by value.
    // The second does nothing but release the blocker.
    scrap->PlaceAt(
        count, position,
        [count] {
            CSoundEngine::PlaySound(scrapSound, &Player().GetObject());
            Game().PlayerInfo->AddScrap(count);
            if (auto* effects = Game().HighlightEffectsController())
                effects->AddToQueue(EHighlightEffectId::Scrap, &Player(), ToText(count), EHighlightPosition::Middle, 0);
        },
        [this] { scrapBlocker.Release(); });
}

void CRoomControllerBase::CollectDrops() {
    if (medicalKit)
        medicalKit->Collect();
    if (scrapDrop)
        scrapDrop->Collect();
}

void CRoomControllerBase::OnUpdate() {
    if (!IsOpen() || !exit || !exit->IsReached())
        return;
    // The hero may still stand at the exit while the blend runs, so this keeps each update from
    // asking for another room change.
    auto* blend = Game().RoomChangeBlend();
    if (!blend || !blend->IsActive())
        levelControler->TryGoNextRoom(false);
}

// Reports a room whose exit can't be reached from its entrance.
static void CheckPathToExit(CRoomControllerBase& room, BuildContext& context) {
    constexpr float aside = 4; // both may be outside the walkable area
    auto* mesh = room.Get<NavMesh>();
    // A room without a NavMesh, an entrance or an exit is not checked.
    const NavSurface* ground = mesh && room.Entrance() && room.Exit() ? mesh->GetNavSurface() : nullptr;
    if (!ground)
        return;
    const auto from = ground->Nearest(room.Entrance()->Position(), aside, Navigation::All),
               to = ground->Nearest(room.Exit()->Position(), aside, Navigation::All);
    const NavSurface::Route path = ground->Find(from, to, Navigation::All);
    // A partial route stops short of the exit, so it counts as unreachable too.
    if (path.polygons.empty() || path.isPartial)
        context.Error("Room " + room.RoomId() + ": the exit can't be reached", &room);
}

void CRoomControllerBase::OnBuild(BuildContext& context) {
    // At least two points are needed. The checks go on after an error, so one build can report
    // several.
    if (minionSpawnPoints.size() <= 1)
        context.Error("Room " + RoomId() + " nema dost spawnů pro miniony", this);
    for (auto& point : minionSpawnPoints)
        if (!point)
            context.Error("Room " + RoomId() + " ma null spawn pro miniony", this);
    if (encounterPositions.empty())
        context.Error("Room " + RoomId() + " neame mozice pro encoutera", this);
    // After the room's NavMesh, which is baked on another thread.
    Threads::RunOnMainThread([this, &context] { CheckPathToExit(*this, context); });
    OnSceneSave(context);
}

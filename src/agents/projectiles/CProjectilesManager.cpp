/*
 * Turns a shot request into a launch or into an entry in a waiting list, and moves what is in
 * flight. Most requests pass Fire, which drops them in a completed room, then Start, which
 * launches or delays them; OnPhysicsStep launches the delayed ones. Launch takes a projectile from
 * its pool, aims it and adds it to the list that MoveAll updates and Remove shrinks. Waiting
 * entries hold a member function pointer, so shells and their markers share one list with plain
 * shots. Launching or ending a projectile can change these lists, so loops over them run backwards
 * by index.
 */
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/CAgent.h"
#include "agents/projectiles/CProjectileAutoRocket.h"
#include "agents/projectiles/CProjectileBalistics.h"
#include "agents/projectiles/CProjectileBouncingBall.h"
#include "agents/projectiles/CProjectileEnemy.h"
#include "agents/projectiles/CProjectileKineticOnPath.h"
#include "agents/projectiles/CProjectileSin.h"
#include "battle/Battle.h"
#include "engine/CUtils.h"
#include "engine/pools/CReturnToPoolAfterTime.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "pools/EPoolOthers.h"

DESCRIBE(CProjectilesManager, CExtendedBehaviour)
    ORDER(50) // after fighters have moved, before collisions are checked
END

constexpr size_t INITIAL_CAPACITY = 20;

CProjectilesManager::CProjectilesManager() {
    projectiles.reserve(INITIAL_CAPACITY);
    delayedProjectiles.reserve(INITIAL_CAPACITY);
}

void CProjectilesManager::OnCreate() { CurrentBattle::Register(*this); }
void CProjectilesManager::Init() {
    // Null if there is no such event; then nothing is removed on a room change.
    if (auto* roomChanged = CurrentBattle::OnRoomChanged())
        roomChanged->AddListener(Bind<&CProjectilesManager::LevelControllerOnOnRoomChanged>(this));
}
void CProjectilesManager::OnDestroy() {
    // The event can be gone already at this point, so it is fetched and checked again.
    if (auto* roomChanged = CurrentBattle::OnRoomChanged())
        roomChanged->RemoveListener(Bind<&CProjectilesManager::LevelControllerOnOnRoomChanged>(this));
}

// --- Requests -------------------------------------------------------------------------------------------------------

void CProjectilesManager::FireProjectileKineticInDir(SShot shot) { Fire(&CProjectilesManager::LaunchKinetic, shot); }
void CProjectilesManager::FireProjectileKineticOnPath(SShot shot) {
    // Replaces the caller's direction with forward, since the path gives the course.
    shot.dir = {0, 0, 1};
    Fire(&CProjectilesManager::LaunchOnPath, shot);
}
void CProjectilesManager::FireProjectileKineticSinInDir(SShot shot) { Fire(&CProjectilesManager::LaunchSin, shot); }
void CProjectilesManager::FireProjectileBalistics(SShot shot) { Fire(&CProjectilesManager::LaunchBalistics, shot); }
void CProjectilesManager::FireProjectileMortar(SShot shot) { Fire(&CProjectilesManager::LaunchMortar, shot); }
void CProjectilesManager::FireProjectileMortarDown(SShot shot) {
    // Goes to Start directly and so past the room check in Fire.
    Start(&CProjectilesManager::LaunchMortarDown, std::move(shot));
}
void CProjectilesManager::FireProjectileBouncingBall(SShot shot) {
    Fire(&CProjectilesManager::LaunchBouncingBall, shot);
}
void CProjectilesManager::FireProjectileAutoRocket(SShot shot) { Fire(&CProjectilesManager::LaunchAutoRocket, shot); }

// Checks the room only here: a delayed shot is fired even if the room is completed meanwhile.
void CProjectilesManager::Fire(FireAction action, SShot& shot) {
    if (!CurrentBattle::IsRoomCompleted())
        Start(action, std::move(shot));
}

void CProjectilesManager::Start(FireAction action, SShot shot) {
    // With a delay of zero or less, the launch happens within this call, before the request
    // returns.
    if (shot.delay > 0)
        Delay(shot.delay, action, std::move(shot));
    else
        (this->*action)(shot);
}

void CProjectilesManager::Delay(float seconds, FireAction action, SShot shot) {
    // The entry keeps its own shot, so the caller's can change or go away. Adding can move the
    // list in memory: don't hold a reference to an entry across this call.
    delayedProjectiles.push_back({Time::SinceLevelLoad() + seconds, action, std::move(shot)});
}

// Shots due in the same step are fired in reverse order. One of them may win the fight, which removes others from the
// list.
void CProjectilesManager::OnPhysicsStep() {
    float time = Time::SinceLevelLoad();
    for (size_t i = delayedProjectiles.size(); i-- > 0;) {
        // The launch before this one may have shortened the list below the index.
        if (i >= delayedProjectiles.size())
            continue;
        SDelayedProjectile& waiting = delayedProjectiles[i];
        const CAgent* shooter = waiting.shot.owner.Get();
        // A shot without a shooter may always be fired.
        bool mayFire = !shooter || waiting.shot.ejectProjectileIfShooterIsDead || !shooter->IsDead();
        // An entry that may not be fired doesn't wait for its time: if the shooter dies at second
        // 3, a shot due at second 5 is dropped in the next step.
        if (mayFire && time < waiting.fireTme)
            continue;
        // Remove it first: firing may add new shots.
        SDelayedProjectile due = std::move(waiting);
        // After this, `waiting` refers to another entry or to none, so only `due` may be used. As
        // a local, it also stays valid when the launch adds entries and the list moves in memory.
        delayedProjectiles.erase(delayedProjectiles.begin() + static_cast<std::ptrdiff_t>(i));
        if (mayFire)
            (this->*due.fireAction)(due.shot);
    }
}

// --- Launch ---------------------------------------------------------------------------------------------------------

// Sets the explosion and starts to update the projectile.
void CProjectilesManager::Add(CProjectileBase& projectile, const SShot& shot) {
    if (shot.explosionData)
        projectile.InitExplosion(*shot.explosionData);
    projectiles.emplace_back(&projectile);
}

static void OnFireStart(const SShot& shot) {
    if (shot.onFireStart)
        shot.onFireStart();
}

// `aim` runs before the projectile joins the update list, so MoveAll doesn't meet it half set up.
// If the pool gives none, nothing flies, but the shooter's callback still runs.
template <class T, class Aim> void CProjectilesManager::Launch(const SShot& shot, Aim aim) {
    if (auto* projectile = CPoolHolder::Take<T>(shot.projectileId)) {
        aim(*projectile);
        Add(*projectile, shot);
    }
    OnFireStart(shot);
}

void CProjectilesManager::LaunchKinetic(SShot& shot) {
    // Asks for the base class, so the id alone decides which kind of projectile flies.
    Launch<CProjectileBase>(shot, [&](CProjectileBase& projectile) {
        projectile.InitWithDir(shot);
        projectile.LateInit();
    });
}

void CProjectilesManager::LaunchOnPath(SShot& shot) {
    Launch<CProjectileKineticOnPath>(shot, [&](CProjectileKineticOnPath& projectile) {
        projectile.InitWithDir(shot);
        projectile.LateInit();
        projectile.SetPath(shot.path);
    });
}

void CProjectilesManager::LaunchSin(SShot& shot) {
    Launch<CProjectileSin>(shot, [&](CProjectileSin& projectile) {
        projectile.InitWithDir(shot);
        projectile.LateInit();
        if (shot.sinData)
            projectile.SetSinAmplytude(shot.sinData->sinAplytude, shot.sinData->sinFrequention);
    });
}

void CProjectilesManager::LaunchBalistics(SShot& shot) {
    Launch<CProjectileBalistics>(shot, [&](CProjectileBalistics& thrown) { thrown.InitWithTargetPos(shot); });
}

void CProjectilesManager::LaunchBouncingBall(SShot& shot) {
    // Overrides the caller's distance, as the rocket and the shells do with their own limits.
    shot.projectileMaxTravelDistance = 30;
    shot.traveledDistanceToShow = 0;
    Launch<CProjectileBouncingBall>(shot, [&](CProjectileBouncingBall& ball) { ball.InitWithDir(shot); });
}

void CProjectilesManager::LaunchAutoRocket(SShot& shot) {
    shot.projectileMaxTravelDistance = 120;
    shot.traveledDistanceToShow = 0;
    Launch<CProjectileAutoRocket>(shot, [&](CProjectileAutoRocket& rocket) { rocket.InitWithTarget(shot); });
}

// --- Mortars and air support ----------------------------------------------------------------------------------------

constexpr float fallDelay = 1; // seconds

// One shell rises out of view, and a second later another one falls on the target. If `dir` points down, there is only
// the falling one.
void CProjectilesManager::LaunchMortar(SShot& shot) {
    constexpr float height = 70;
    // Copied before the shot is changed below. Only the copy keeps the explosion and `onDestroy`,
    // so they belong to the falling shell and don't occur when the rising one ends.
    SShot falling = shot;
    falling.startPosition = shot.targetPos + Vec3{0, height, 0};
    falling.onFireStart = nullptr;

    // An exact comparison: a direction that is only nearly straight down still gets a rising
    // shell.
    bool rises = shot.dir != Vec3{0, -1, 0};
    shot.dir = {0, 1, 0};
    shot.projectileMaxTravelDistance = 30;
    shot.traveledDistanceToShow = 0;
    shot.explosionData = std::nullopt;
    shot.onDestroy = nullptr;
    if (auto* rising = !rises ? nullptr : CPoolHolder::Take<CProjectileEnemy>(shot.projectileId)) {
        rising->InitWithDir(shot);
        Add(*rising, shot);
    }
    // The shell falls a second later even if none rises. Until then, the shooter's death cancels
    // it, unless the shot says otherwise.
    Delay(fallDelay, &CProjectilesManager::LaunchFalling, falling);
    // A marker due before the fall can be cancelled together with the shell. A later one waits in
    // two parts: for a delay of 1.5, ScheduleMortarMarker runs after 1 second and shows the marker
    // 0.5 later.
    if (shot.markerDisplayDelay > fallDelay)
        Delay(fallDelay, &CProjectilesManager::ScheduleMortarMarker, falling);
    else
        Delay(shot.markerDisplayDelay, &CProjectilesManager::ShowMortarMarker, falling);
    OnFireStart(shot);
}

// The shell is already falling and lands even if the shooter dies, so its marker has to appear, too.
void CProjectilesManager::ScheduleMortarMarker(SShot& shot) {
    shot.ejectProjectileIfShooterIsDead = true;
    Delay(shot.markerDisplayDelay - fallDelay, &CProjectilesManager::ShowMortarMarker, shot);
}

// Starts the fall at once from the caller's `startPosition`, whereas LaunchMortar works out a
// point above the target.
void CProjectilesManager::LaunchMortarDown(SShot& shot) {
    LaunchFalling(shot);
    Delay(shot.markerDisplayDelay, &CProjectilesManager::ShowAirSupportMarker, shot);
    OnFireStart(shot);
}

// Leaves `onFireStart` to the callers, so that it runs once per request. The reach of 100 is more
// than the mortar's height of 70, so a shell doesn't run out above its target.
void CProjectilesManager::LaunchFalling(SShot& shot) {
    shot.dir = {0, -1, 0};
    shot.projectileMaxTravelDistance = 100;
    shot.traveledDistanceToShow = 0;
    if (auto* projectile = CPoolHolder::Take<CProjectileEnemy>(shot.projectileId)) {
        projectile->InitWithDir(shot);
        Add(*projectile, shot);
    }
}

// The ring is as wide as the explosion.
void CProjectilesManager::ShowMarker(EPoolOthers id, const SShot& shot) {
    constexpr float drawnRadius = 2.5f;
    auto* marker = CPoolHolder::Take<CReturnToPoolAfterTime>(id);
    if (!marker)
        return;
    // On the floor, even if the target point is higher.
    marker->GetTransform().SetPosition(CUtils::HorizontalVec3(shot.targetPos));
    // The ring is drawn with a radius of 2.5: an explosion radius of 5 gives a scale of 2. Without
    // an explosion it keeps its drawn size.
    const float wide = shot.explosionData ? shot.explosionData->explosionRadius / drawnRadius : 1;
    marker->GetTransform().SetLocalScale({wide, 1, wide});
    marker->SetDeatroyDelay(shot.markerDisplayDuration);
    marker->Init();
    // Markers go back to their pool by themselves when their time is over. Dropping them here
    // keeps the list from growing during a long fight.
    std::erase_if(markers, [](auto& one) { return !one || !one->GetObject().IsActive(); });
    markers.emplace_back(marker);
}
void CProjectilesManager::ShowMortarMarker(SShot& shot) { ShowMarker(EPoolOthers::MortarMarker, shot); }
void CProjectilesManager::ShowAirSupportMarker(SShot& shot) { ShowMarker(EPoolOthers::AirSupportMarker, shot); }

// --- Flight ---------------------------------------------------------------------------------------------------------

// Backwards: a fighter killed during the loop may fire, and new projectiles are appended.
void CProjectilesManager::MoveAll(float deltaTime, float time) {
    for (size_t i = projectiles.size(); i-- > 0;) {
        // If an update empties a list of five, the following indices are out of range and are
        // skipped.
        CProjectileBase* projectile = i < projectiles.size() ? projectiles[i].Get() : nullptr;
        if (projectile && !projectile->UpdateProjectile(deltaTime, time))
            Remove(i, false);
    }
    std::erase(projectiles, nullptr); // destroyed with their pool
}

// The entry must not be null. Works on a copy of the reference and erases by value, because
// OnProjectileDestroy can change the list and shift the index.
void CProjectilesManager::Remove(size_t index, bool forceKill) {
    Ref<CProjectileBase> projectile = projectiles[index];
    projectile->OnProjectileDestroy(forceKill);
    // Checked again, since the projectile can be destroyed while it ends.
    if (projectile)
        if (auto* pooled = projectile->Get<CPoolIdBase>())
            pooled->ReturnToPool();
    std::erase(projectiles, projectile);
}

// Projectiles stay in the list, and MoveAll goes on updating them until they report their end.
void CProjectilesManager::DisableAll() {
    for (size_t i = projectiles.size(); i-- > 0;)
        if (projectiles[i])
            projectiles[i]->DestroyAfterRoomEnds();
    for (const Ref<CReturnToPoolAfterTime>& marker : markers)
        if (marker && marker->GetObject().IsActive())
            marker->DestroyObject();
    markers.clear();
    // Takes out the two actions that show a marker; waiting shells stay and are still launched.
    std::erase_if(delayedProjectiles, [](const SDelayedProjectile& one) {
        return one.fireAction == &CProjectilesManager::ShowMortarMarker ||
               one.fireAction == &CProjectilesManager::ShowAirSupportMarker;
    });
}

// Ends what is in flight at once, with `forceKill` set. The index is checked each time, because
// ending one projectile can remove others.
void CProjectilesManager::LevelControllerOnOnRoomChanged(CRoomControllerBase*) {
    for (size_t i = projectiles.size(); i-- > 0;)
        if (i < projectiles.size() && projectiles[i])
            Remove(i, true);
}

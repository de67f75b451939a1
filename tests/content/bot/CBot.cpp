/*
 * Plays the game through simulated touches: one finger steers and taps menu buttons, another
 * presses the super item. During a fight it records a view of the scene in each frame and decides
 * from an older one, so that it reacts with a delay like a human. Alongside, it watches health,
 * movement, rounds and menus, logs an error when there is no progress for too long, and can quit
 * after a number of runs. Places are handled as points on the floor, whose two coordinates are the
 * world's x and z.
 */
#include "tests/content/bot/CBot.h"
#include "agents/explosions/CExplosionFirejet.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/projectiles/CProjectileBalistics.h"
#include "agents/projectiles/CProjectileKinetic.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/summons/CExorcismDemon.h"
#include "ai/CAgentEnemy.h"
#include "ai/CAiStateBase.h"
#include "ai/CEnemyManager.h"
#include "ai/bosses/IDamageZone.h"
#include "ai/states/CEnemyStateRangedAttackFlamethrower.h"
#include "app/CBaseGame.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CObjectLayer.h"
#include "battle/encounters/CRoomEncounterBase.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/grid/IIHaveCollider.h"
#include "battle/input/CVirtualJoystick.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/rooms/CRoomPoint.h"
#include "battle/traps/CMolotov.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAiBoss.h"
#include "hud/CUiSuperItem.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/core/Log.h"
#include "platform/device/Screen.h"
#include "platform/device/SimulatedInput.h"
#include "platform/maths/Random.h"
#include "platform/navigation/Navigation.h"
#include "platform/physics/Physics.h"
#include "platform/render/Figure.h"
#include "platform/render/Line.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/World.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "tests/content/sessions/GameInspector.h"
#include "tests/content/sessions/VisibleUi.h"
#include <cstdio>
#include <map>
#include <unordered_map>

DESCRIBE(CBot, CExtendedBehaviour)
    ORDER(-50) // sees the world as it was drawn last
    FIELDS(runs, patience, onlyFights, likeABoss, reaction, neverDodges, levelsUp, playsToWin, printsProgress)
END

constexpr int otherFinger = 1;
// Compared with secondsFought, which grows only while enemies have health left and no menu is
// active.
constexpr float longestTraining = 60;
constexpr float chargeSpeed = 7.5f; // units per second: too fast to run away from
static Vec2 To2D(Vec3 position) { return {position.x, position.z}; }
static Vec3 OnFloor(Vec2 position, float height = 0) { return {position.x, height, position.y}; }

static Vec2 Middle(Transform& element) {
    const Vec3 center = RectTransform::Of(&element)->WorldCenter();
    return {center.x, center.y};
}

void CBot::OnStart() {
    // The bot must outlive the change of scenes, since it counts runs across them.
    Scenes::Keep(GetObject());
    if (!onlyFights)
        CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
    CConfigDebug::Switches().likeABoss = likeABoss;
    CConfigDebug::Switches().blockLevelUpMenu = !levelsUp;
}

// A finger that stays on the screen would steer the next run.
void CBot::OnDestroy() {
    if (isDown || isTapping)
        SimulatedInput::Up(0);
    if (isPressingItem)
        SimulatedInput::Up(otherFinger);
}

void CBot::OnUpdate() {
    CGameController* game = CGameController::IsNull() ? nullptr : CGameController::Instance();
    if (!game || !game->LevelController || !game->LevelController->CurrentRoom || !game->PlayerReference().Player) {
        memory.clear();
        room = nullptr;
        wasOver = false;
        nextDecision = nextSearch = circlingSince = nextCircle = 0; // scene time restarts with each run
        // Moves the clocks along while there is no fight to watch, so that loading doesn't count
        // as time without progress.
        runStart = lastProgress = Time::ForegroundSinceStart();
        secondsFought = lostHealth = lastHealth = 0;
        MoveStick({}); // other bots use the same finger in menus
        return;
    }
    // With onlyFights, somebody else handles the menus outside of fights. The bot then lifts its
    // finger and holds the progress clock, but still calls CheckProgress, which notices the end of
    // a run.
    const bool isMenuBotsTurn = onlyFights && !GameInspector::IsFighting();
    if (isMenuBotsTurn)
        lastProgress = Time::ForegroundSinceStart();
    CheckProgress(*game);
    if (isMenuBotsTurn)
        return MoveStick({});
    // A tap takes two updates: Tap puts the finger down, and this lifts it before the stick or
    // another button can use the same finger.
    if (std::exchange(isTapping, false))
        return SimulatedInput::Up(0);
    CMenuManagerIngame* menus = game->MenuManager();
    if (menus && menus->IsActive()) {
        MoveStick({});
        PressRandomButton();
    } else if (game->RoomChangeBlend() && game->RoomChangeBlend()->IsActive()) {
        TouchRandomly();
    } else if (game->LevelController->ArenaEvent() == EArenaEvent::Training && secondsFought > longestTraining) {
        MoveStick({});
        SimulatedInput::Press(Key::Escape); // a training never ends by itself: leave it through the pause menu
        // Starting the count again keeps Escape from being pressed in each frame while the pause
        // menu opens.
        secondsFought = 0;
    } else {
        CheckStick(*game);
        PlayRoom(*game);
    }
}

// --- Fight --------------------------------------------------------------------------------------------------------

// Distance to keep from an enemy. A boss in a melee attack needs more room.
static float Reach(const CAgentEnemy& enemy) {
    constexpr float arm = 2.7f, swing = 3;
    const IIHaveSphereCollider* body = enemy.CollisionOwner();
    const CAiStateBase* state = enemy.CurrentState();
    bool swings = state && state->StateId() == EEnemyStateId::RootMotionAttack &&
                  dynamic_cast<const CConfigAiBoss*>(enemy.Config.Get());
    return arm + (body ? body->Radius() : 0) + (swings ? swing : 0);
}

// Where a thrown projectile will land.
static Vec2 Landing(const CProjectileBase& thrown) {
    Vec3 from = thrown.CurrentPosition(), speed = thrown.Direction();
    float gravity = -Physics::gravity.y;
    // The later solution of height + speed * t - gravity * t² / 2 = 0. From the floor, with an
    // upward speed of 5 and a gravity of 10, that is (5 + 5) / 10 = 1 second. A height below the
    // floor counts as 0, which keeps the root real.
    float seconds = (speed.y + std::sqrt(speed.y * speed.y + 2 * gravity * std::max(from.y, 0.0f))) / gravity;
    return To2D(from + speed * seconds);
}

// Distance from the shot's path at which it misses.
static float Width(const CProjectileBase& shot) {
    constexpr float body = 0.8f;
    auto* flying = dynamic_cast<const CProjectileKinetic*>(&shot);
    return body + (flying ? flying->Radius() : 0);
}

// Everything active, except the other rooms: to search them would take longer than the game itself.
template <class F> static void VisitBelow(const SceneObject& object, const Transform& room, F visit) {
    for (const auto& component : object.Components())
        visit(*component);
    const Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); i++) {
        const SceneObject& child = transform.Child(i)->GetObject();
        const bool isOtherRoom =
            &transform == room.Parent() && &child != &room.GetObject() && child.Get<CRoomControllerBase>();
        if (child.IsActive() && !isOtherRoom)
            VisitBelow(child, room, visit);
    }
}
// Starts at the roots of all scenes, not at the room, because some of the wanted components, such
// as the super item's button, needn't be below the room.
template <class F> static void VisitFight(const Transform& room, F visit) {
    for (auto& scene : World::AllScenes())
        for (const SceneObject* root : scene->Roots())
            if (root->IsActive())
                VisitBelow(*root, room, visit);
}

// Searches the whole scene, so not in each frame.
void CBot::FindDangers() {
    constexpr float pause = 0.12f;
    if (Time::SinceLevelLoad() < nextSearch)
        return;
    // Until the next search the lists may contain objects that have since been destroyed or
    // hidden, so whoever reads them has to check the entries.
    nextSearch = Time::SinceLevelLoad() + pause;
    damageZones.clear();
    markers.clear();
    demons.clear();
    VisitFight(room->GetTransform(), [this](Component& component) {
        // Whether a component matters depends on its class alone, so the casts are tried once for
        // each class and then remembered. Otherwise all of them would be repeated for each
        // component of the scene in each search.
        static std::unordered_map<const Type*, bool> known; // true: the class is relevant
        auto [type, isNew] = known.try_emplace(&component.GetType());
        if (isNew)
            type->second = dynamic_cast<Figure*>(&component) || dynamic_cast<IDamageZone*>(&component) ||
                           dynamic_cast<CExplosionFirejet*>(&component) || dynamic_cast<CMolotov*>(&component) ||
                           dynamic_cast<CExorcismDemon*>(&component) || dynamic_cast<CUiSuperItem*>(&component);
        if (type->second)
            AddDanger(component);
    });
}

// The scale of a red ring on the floor is the radius of the coming damage; ground fire is visible from its start.
void CBot::AddDanger(Component& component) {
    constexpr float ring = 2.5f, pentagram = 3, jet = 7, beside = 1;
    if (auto* figure = dynamic_cast<Figure*>(&component)) {
        if (figure->Recipe() == "Marker" && figure->Colors().IsEmpty())
            markers.push_back({figure, ring * figure->GetTransform().LocalScale().x + beside});
        else if (figure->Recipe() == "Pentagram")
            markers.push_back({figure, pentagram + beside});
    } else if (dynamic_cast<CExplosionFirejet*>(&component)) {
        markers.push_back({&component, jet + beside});
    } else if (auto* fire = dynamic_cast<CMolotov*>(&component)) {
        // Fire that belongs to the hero isn't a danger to him.
        if (fire->Owner() != CurrentBattle::Hero())
            markers.push_back({fire, fire->Radius() + beside});
    } else if (auto* harm = dynamic_cast<IDamageZone*>(&component)) {
        damageZones.emplace_back(harm);
    } else if (auto* demon = dynamic_cast<CExorcismDemon*>(&component)) {
        demons.emplace_back(demon);
    } else {
        item = static_cast<CUiSuperItem*>(&component);
    }
}

// FindDangers has to come first, because the markers, demons and damage zones used below are its
// lists. The positions are read anew in each frame, even when the lists are from an earlier
// search.
CBot::SView CBot::Look(CGameController& game) {
    FindDangers();
    SView seen;
    seen.time = Time::SinceLevelLoad();
    seen.hero = To2D(game.PlayerReference().Player->Position());
    const CRoomControllerBase& here = *game.LevelController->CurrentRoom;
    seen.isDoorOpen = here.IsOpen();
    seen.exit = To2D(here.Exit()->Position());
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        if (enemy && !enemy->IsDead()) {
            const Vec2 at = To2D(enemy->Position());
            // Kept apart from the list of enemies, because that list also receives landing points
            // and floor markers. This one is the position of a living enemy.
            if (!seen.nearestEnemy || Length(at - seen.hero) < Length(*seen.nearestEnemy - seen.hero))
                seen.nearestEnemy = at;
            // Stored as the offset from the enemy to the shield, which gives the direction it
            // covers. CircleShield takes zero as having no shield.
            const Transform* shield = enemy->GetTransform().Find("Body/Shield");
            seen.enemies.push_back(
                {at, {}, Reach(*enemy), shield ? To2D(shield->Position() - enemy->Position()) : Vec2{}});
        }
    for (auto& shot : CurrentBattle::Projectiles()->Projectiles())
        if (shot && shot->IsActive() && dynamic_cast<CAgentEnemy*>(shot->Owner())) {
            // A thrown projectile is harmless on its way, so its landing point is entered like an
            // enemy with a reach of 3.5. The hero then walks away from that point instead of
            // stepping out of a path.
            if (dynamic_cast<CProjectileBalistics*>(shot.Get()))
                seen.enemies.push_back({Landing(*shot), {}, 3.5f});
            else
                seen.shots.push_back({To2D(shot->CurrentPosition()), {}, 5, {}, Width(*shot)});
        }
    for (auto& [marker, reach] : markers)
        if (marker && marker->GetObject().IsActiveInTree())
            seen.enemies.push_back({To2D(marker->GetTransform().Position()), {}, reach});
    for (auto& demon : demons)
        if (auto* body = demon ? demon->Get<Renderer>() : nullptr; body && body->IsWorking())
            seen.demons.push_back(To2D(demon->Position()));
    seen.announcedShots = FindAnnouncedShots(game);
    seen.safePositions = FindSafePositions(seen.hero);
    return seen;
}

// Shots that are too fast to dodge are announced: by a line on the floor, or by a raised flamethrower.
std::vector<CBot::SBody> CBot::FindAnnouncedShots(CGameController& game) {
    constexpr float body = 0.8f, flameLength = 10, flameWidth = 2;
    std::vector<SBody> announcedShots;
    if (CLaserTrajectoryController* lines = game.LasersTrajectoryController())
        for (const Line* line : lines->GetObject().AllInChildren<Line>())
            for (int i = 1; i < line->Count(); i++) {
                const Vec2 from = To2D(line->Point(i - 1)), way = To2D(line->Point(i)) - from;
                announcedShots.push_back({from, Normalized(way), Length(way), {}, body + line->Width()});
            }
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        if (enemy && dynamic_cast<const CEnemyStateRangedAttackFlamethrower*>(enemy->CurrentState()))
            announcedShots.push_back({To2D(enemy->Position()),
                                      To2D(enemy->MeleeShootPoint().Forward()),
                                      flameLength,
                                      {},
                                      body + flameWidth});
    return announcedShots;
}

// Damage zones on the floor show where they will hurt next.
std::vector<Vec2> CBot::FindSafePositions(Vec2 hero) const {
    auto isFree = [&](Vec2 position) {
        for (auto& harm : damageZones)
            for (float seconds : {0.0f, 0.3f, 0.6f, 0.9f, 1.2f})
                if (harm && harm->WillHurt(OnFloor(position), seconds))
                    return false;
        return true;
    };
    std::vector<Vec2> safePositions;
    if (isFree(hero))
        return safePositions;
    // Tries 16 directions, 22.5 degrees apart, at distances of 1.5, 3, 4.5 and 6 units. The
    // nearest ring with a free place is searched to its end, and farther ones are left out.
    for (int ring = 1; ring <= 4 && safePositions.empty(); ring++)
        for (int way = 0; way < 16; way++) {
            Vec2 position = hero + To2D(RotateY({0, 0, 1}, 22.5f * static_cast<float>(way))) * (1.5f * ring);
            // The place must also have walkable ground within 0.3 units, or the hero couldn't get
            // there.
            if (isFree(position) && Navigation::Nearest(OnFloor(position), 0.3f))
                safePositions.push_back(position);
        }
    return safePositions;
}

// Between two frames. The nearest position in the later frame is taken for the same body.
Vec2 CBot::Speed(const SBody& body, const std::vector<SBody>& later, float passed) {
    const SBody* same = nullptr;
    for (const SBody& one : later)
        if (!same || SqrLength(one.at - body.at) < SqrLength(same->at - body.at))
            same = &one;
    // A match 1.5 units away or more is taken for a different body and gives zero. A move of 0.5
    // units within 0.05 seconds gives a speed of 10, which is above chargeSpeed.
    return same && Length(same->at - body.at) < 1.5f ? (same->at - body.at) / passed : Vec2{};
}

void CBot::PlayRoom(CGameController& game) {
    // Views and visited places of the previous room would mislead the decisions in the new one, so
    // both are dropped.
    if (room != game.LevelController->CurrentRoom) {
        room = game.LevelController->CurrentRoom;
        memory.clear();
        visited.clear();
        if (!levelsUp)
            game.LevelController->LuckyWheelsSeen = 100;
        PrintRoom(game);
    }
    // Views are added in each frame although decisions are rarer, so that the first two are
    // neighbouring frames. With a reaction of 0.3 at time 10, the loop removes views until the
    // second one is from 9.7 or later. The front is then the last view before that moment, and at
    // least two views remain for measuring speeds.
    memory.push_back(Look(game));
    // The speed of a shot is measured between two frames.
    while (memory.size() > 2 && memory[1].time < Time::SinceLevelLoad() - reaction)
        memory.pop_front();
    if (Time::SinceLevelLoad() < nextDecision)
        return;
    nextDecision = Time::SinceLevelLoad() + 0.15f;
    SView seen = memory.front();
    // Steered by the delayed view, the hero can run past a narrow gap again and again.
    constexpr float longestWithoutProgress = 15;
    // Without enemies there is nothing to react to late, so the hero's current position is used in
    // that case too.
    if (seen.enemies.empty() || Time::ForegroundSinceStart() > lastProgress + longestWithoutProgress)
        seen.hero = memory.back().hero;
    if (memory.size() > 1) {
        // Two views may carry the same time, for example while the game is paused; the lower limit
        // avoids a division by zero.
        const float passed = std::max(0.001f, memory[1].time - seen.time);
        for (SBody& shot : seen.shots)
            shot.speed = Speed(shot, memory[1].shots, passed);
        // The enemy also stays in its own list, so the hero is pushed away from it and out of its
        // path at once.
        for (const SBody& enemy : seen.enemies)
            if (Vec2 speed = Speed(enemy, memory[1].enemies, passed); Length(speed) > chargeSpeed)
                // a charging enemy counts as a large shot, visible from afar
                seen.shots.push_back({enemy.at, speed, 14, {}, enemy.reach - 1});
    }
    // Added after the speeds have been measured, because the loop above would overwrite the
    // directions they already have.
    seen.shots.insert(seen.shots.end(), seen.announcedShots.begin(), seen.announcedShots.end());
    // This is another search through the scene, so it waits until the view contains no enemies and
    // no markers.
    if (seen.enemies.empty())
        VisitFight(room->GetTransform(), [&](Component& component) {
            if (auto* one = dynamic_cast<CRoomEncounterBase*>(&component); one && one->IsWorking())
                seen.encounters.push_back(To2D(one->Position()));
        });
    // Some doors open when the hero reaches a light.
    for (std::string_view light : {"Opening/Light", "Traps/Goal"})
        if (const Transform* aim = room->IsOpen() ? nullptr : room->GetTransform().Find(light))
            seen.encounters.push_back(To2D(aim->Position()));
    if (!seen.enemies.empty())
        UseSuperItem(game);
    Vec2 way = Decide(seen);
    // The stick is held, yet the hero has moved less than 0.1 units between the oldest and the
    // newest view.
    bool isCornered = isDown && !seen.enemies.empty() && Length(memory.back().hero - memory.front().hero) < 0.1f;
    if (isCornered && way != Vec2{}) {
        // Together with the 0.15 from above, the next decision comes after 0.95 seconds. The
        // finger is lifted meanwhile, so that decision can't find him cornered again straight
        // away.
        nextDecision += 0.8f; // cornered: stand and shoot for a while
        way = {};
    }
    MoveStick(way);
}

// Away from near enemies, more strongly the nearer they are, and out of the path of shots.
Vec2 CBot::DodgeDirection(const SView& seen) const {
    Vec2 away;
    for (const SBody& enemy : seen.enemies) {
        Vec2 way = seen.hero - enemy.at;
        if (Length(way) < 0.1f) // the target position of an attack at the hero has no direction
            way = {0.1f, 0};
        if (Length(way) < enemy.reach)
            away += Normalized(way) * (enemy.reach - Length(way));
    }
    for (const SBody& shot : seen.shots) {
        Vec2 way = seen.hero - shot.at, flight = Normalized(shot.speed);
        // Too far away, or already past the hero: the shot's flight no longer leads towards him.
        if (Length(way) > shot.reach || Dot(way, flight) <= 0)
            continue;
        Vec2 aside{flight.y, -flight.x};
        if (std::abs(Dot(way, aside)) > shot.width)
            continue;
        // Goes to the side on which the hero already is, as that is the shorter way out. For a
        // flight along (0, 1), aside is (1, 0); a hero at 0.3 on that axis is sent further along
        // it.
        away += aside * (Dot(way, aside) < 0 ? -2.0f : 2.0f);
    }
    return Normalized(away);
}

// Distance to the next wall, at most `length`.
static float DistanceToWall(Vec2 from, Vec2 way, float length) {
    const Vec3 start = OnFloor(from, 1);
    const auto wall = Physics::Ray(start, OnFloor(way), length, LayerMask::Of(CObjectLayer::StaticGeometry()));
    // Without a wall the result is exactly `length`. Decide compares with == and depends on this.
    return wall ? Length(wall->point - start) : length;
}

// Direction with the most distance to the enemies that are too near; zero: none is too near.
Vec2 CBot::DirectionWithMostSpace(const SView& seen, float run) {
    // The smallest margin to an enemy's reach at a position; negative inside a reach, and 1000
    // when there are no enemies.
    auto room = [&](Vec2 position) {
        float least = 1000;
        for (const SBody& enemy : seen.enemies)
            least = std::min(least, Length(position - enemy.at) - enemy.reach);
        return least;
    };
    Vec2 best;
    if (room(seen.hero) >= 0)
        return best;
    float most = -1000;
    for (int i = 0; i < 16; i++) {
        const Vec2 way = To2D(RotateY({0, 0, 1}, 22.5f * static_cast<float>(i)));
        const float length = DistanceToWall(seen.hero, way, run);
        // The margin halfway gets a bonus of 1, so that the hero may pass close to an enemy if he
        // ends up in a better place. Margins of 4 at the end and 0.5 halfway count as 1.5. A wall
        // shortens the run, and both points move closer with it.
        const float least = std::min(room(seen.hero + way * length), room(seen.hero + way * (length / 2)) + 1);
        if (least > most) {
            most = least;
            best = way;
        }
    }
    return best;
}

// Shields stop shots. Runs around the next enemy who holds a shield towards the hero, then shoots for a moment at his
// open side or at another enemy.
Vec2 CBot::CircleShield(const SView& seen) {
    constexpr float near = 7, apart = 4.5f, open = 0.35f, run = 0.9f, rest = 1.1f;
    float now = Time::SinceLevelLoad();
    if (now < nextCircle)
        return {};
    if (now > circlingSince + run + rest)
        circlingSince = now;
    if (now > circlingSince + run) {
        nextCircle = now + rest;
        return {};
    }
    for (const SBody& enemy : seen.enemies) {
        Vec2 out = seen.hero - enemy.at;
        float distance = Length(out);
        // The limit of 0.35 is the cosine of about 70 degrees: within that angle the shield counts
        // as turned towards the hero, beyond it his shots have an open side.
        if (enemy.shield == Vec2{} || distance > near || Dot(Normalized(enemy.shield), Normalized(out)) < open)
            continue;
        out = Normalized(out);
        Vec2 aside{out.y, -out.x};
        // Of the two ways around the enemy, takes the one that leads away from the shield.
        if (Dot(enemy.shield, aside) > 0)
            aside = aside * -1.0f;
        for (float side : {1.0f, -1.0f}) {
            // The second part holds him on a circle of 4.5 units: at a distance of 6.5 it pulls
            // him in by 0.6, at 2.5 it pushes him out by as much. If there is no walkable ground 2
            // units ahead, the other side is tried.
            Vec2 way = Normalized(aside * side + out * ((apart - distance) * 0.3f));
            if (Navigation::Nearest(OnFloor(seen.hero + way * 2.0f), 0.4f))
                return way;
        }
        return Towards(seen.hero, enemy.at - enemy.shield * 3.0f); // out of the corner, past the enemy
    }
    return {};
}

Vec2 CBot::Towards(Vec2 from, Vec2 to) const {
    std::vector<Vec3> corners;
    // A search that fails may still leave corners, and these are followed as far as they lead.
    // Corners within 0.6 units count as reached; if no other remains, the direction is the
    // straight line.
    if (Navigation::FindPath(OnFloor(from), OnFloor(to), Navigation::All, corners) || !corners.empty())
        for (const Vec3& corner : corners)
            if (Length(To2D(corner) - from) > 0.6f)
                return Normalized(To2D(corner) - from);
    return Normalized(to - from);
}

// The rules are tried in order of urgency, and the first one with an answer decides: leave a
// damage zone, get around a shield, dodge, fetch a demon, find a place to shoot from, then look
// for encounters and the exit. Zero means standing still, which is wanted in a fight, as the hero
// shoots while he stands. With neverDodges the first three rules are left out.
Vec2 CBot::Decide(const SView& seen) {
    if (!seen.safePositions.empty() && !neverDodges)
        return Towards(seen.hero, seen.safePositions.front());
    if (Vec2 round = neverDodges ? Vec2{} : CircleShield(seen); round != Vec2{})
        return round;
    LayerMask walls = LayerMask::Of(CObjectLayer::StaticGeometry());
    if (Vec2 away = neverDodges ? Vec2{} : DodgeDirection(seen); away != Vec2{}) {
        // Mortars behind a wall aim at him all the time: he must come closer while he dodges.
        constexpr float longestDodge = 8;
        // Counted from the last progress, not from the first dodge, so hitting an enemy starts
        // both limits below again.
        const float dodged = Time::ForegroundSinceStart() - lastProgress;
        if (dodged > longestDodge && seen.nearestEnemy)
            away = Normalized(away + Towards(seen.hero, *seen.nearestEnemy));
        // Where a wall blocks the direction, go along it, or past enemies that would pin the hero there. This may lead
        // away from the mortars again, so not for too long.
        constexpr float step = 1.5f, run = 8, longestDetour = 16;
        if (dodged < longestDetour && DistanceToWall(seen.hero, away, run) < run)
            if (Vec2 out = DirectionWithMostSpace(seen, run); out != Vec2{})
                return out;
        // Takes the first direction with 1.5 units of free way, beginning with the wanted one and
        // turning further aside step by step. If all five are blocked, the wanted one is used
        // anyway.
        for (float turn : {0.0f, 45.0f, -45.0f, 90.0f, -90.0f})
            if (Vec2 way = To2D(RotateY(OnFloor(away), turn)); DistanceToWall(seen.hero, way, step) == step)
                return way;
        return away;
    }
    constexpr float worthTheWay = 7;
    for (Vec2 demon : seen.demons)
        if (Length(demon - seen.hero) < worthTheWay)
            return Towards(seen.hero, demon);
    if (!seen.enemies.empty()) {
        // The list contains markers and landing points too, so unlike nearestEnemy this may be a
        // place where no enemy stands.
        const SBody* nearest = nullptr;
        for (const SBody& enemy : seen.enemies)
            if (!nearest || SqrLength(enemy.at - seen.hero) < SqrLength(nearest->at - seen.hero))
                nearest = &enemy;
        constexpr float longestWithoutHit = 4; // seconds, after which the bot takes a step closer
        // Moving more than 1 unit renews lastChange, so after a step closer he stands and shoots
        // again for up to 4 seconds.
        bool isHidden = Time::ForegroundSinceStart() > std::max(lastProgress, lastChange) + longestWithoutHit ||
                        Physics::IsBlocked(OnFloor(seen.hero, 1.2f), OnFloor(nearest->at, 1.2f), walls);
        // Approaches if walls are in the way, if hits have failed to come, or from more than 24
        // units away. Otherwise he stays and shoots.
        return isHidden || Length(nearest->at - seen.hero) > 24 ? Towards(seen.hero, nearest->at) : Vec2{};
    }
    // Where two paths are about equally long, each step can make the other one shorter, so the hero stays in place.
    // Random steps help, but count as progress: after a while, stop them, so that a blocked path is reported.
    constexpr float longestInPlace = 5, longestSteering = 60; // seconds
    const float now = Time::ForegroundSinceStart();
    // steeringSince is the moment the finger last went down, so a touch that has just begun isn't
    // taken for a hero who is stuck.
    if (isDown && now > std::max(lastChange, steeringSince) + longestInPlace && now < steeringSince + longestSteering)
        return To2D(RotateY({0, 0, 1}, Random::Range(0.0f, 360.0f)));
    for (Vec2 one : seen.encounters) {
        auto isOne = [&](Vec2 known) { return Length(known - one) < 0.5f; };
        if (std::ranges::any_of(visited, isOne))
            continue;
        // The place is marked at a distance of 1.5 but still approached in this decision; from the
        // next one on it is skipped. Places are recognised within 0.5 units, because an encounter
        // may move a little between two views.
        if (Length(one - seen.hero) < 1.5f)
            visited.push_back(one);
        return Towards(seen.hero, one);
    }
    return seen.isDoorOpen ? Towards(seen.hero, seen.exit) : Vec2{};
}

// Steering has to go through here, so that isDown agrees with the finger. On a screen of 1000 by
// 2000 it goes down at (500, 400), and the direction (1, 0) moves it to (660, 400). Zero lifts it,
// and does nothing if it is already up.
void CBot::MoveStick(Vec2 direction) {
    Size screen = Screen::Current();
    Vec2 rest{static_cast<float>(screen.width) * 0.5f, static_cast<float>(screen.height) * 0.2f};
    bool wants = direction != Vec2{};
    if (wants && !isDown) {
        SimulatedInput::Down(0, rest);
        steeringSince = Time::ForegroundSinceStart();
    }
    if (wants)
        SimulatedInput::Move(0, rest + direction * (static_cast<float>(screen.width) * 0.16f));
    if (!wants && isDown)
        SimulatedInput::Up(0);
    isDown = wants;
}

void CBot::TouchRandomly() {
    // Changes between touching and letting go about once in ten frames, to test that input during
    // the change of rooms does no harm to the next room.
    if (Random::Value() < 0.1f)
        MoveStick(isDown ? Vec2{} : Vec2{0, 1});
}

// The loading screen catches all touches until it has faded.
static bool IsLoadingScreenShown() {
    const CUILoadingScreen* cover =
        CBaseGame::IsNull() ? nullptr : CBaseGame::Instance()->PersistentMenuManager().LoadingScreen();
    return cover && cover->Get<CanvasGroup>()->CatchesPointer();
}

// A thumb that already rests on the screen when the hero becomes free must steer immediately. During the tutorial's
// opening the hero is hidden.
void CBot::CheckStick(CGameController& game) {
    constexpr float longestIgnored = 0.5f;
    CVirtualJoystick* joystick = game.MovementJoystick();
    // Runs before PlayRoom moves the stick, so isDown speaks of a finger that was put down in an
    // earlier frame and that the joystick has had time to notice.
    const bool isSteering =
        isDown && joystick && !IsLoadingScreenShown() && game.PlayerReference().Player->GetObject().IsActive();
    const bool isFollowed = !isSteering || joystick->InputVector != Vec2{};
    // A single frame with input, or without steering, starts the count again. The failure needs
    // more than half a second without a break.
    secondsIgnored = isFollowed ? 0 : secondsIgnored + Time::Delta();
    if (secondsIgnored > longestIgnored) {
        secondsIgnored = 0;
        Fail("the stick doesn't follow the finger", game);
    }
}

void CBot::UseSuperItem(CGameController& game) {
    // Lifting comes before the check of the cooldown, because a successful press may have used up
    // the item and the finger would then stay down. PlayRoom calls this once per decision, so the
    // press lasts at least 0.15 seconds.
    if (std::exchange(isPressingItem, false))
        return SimulatedInput::Up(otherFinger);
    if (game.PlayerInfo->SuperItemCooldown() < 1)
        return;
    auto* button = item ? item->GetObject().InChildren<Button>() : nullptr;
    if (!button)
        return;
    SimulatedInput::Down(otherFinger, Middle(button->GetTransform()));
    isPressingItem = true;
}

// --- Menus --------------------------------------------------------------------------------------------------------

// Chooses any button that doesn't cost real money.
std::optional<Vec2> CBot::ChooseButton() {
    std::vector<SVisibleButton> buttons = VisibleUi::Buttons();
    // When playing to win, buttons with an ad or a price are left out as well, and nothing is
    // pressed while a visible button is still spinning.
    std::erase_if(buttons, [this](const SVisibleButton& button) {
        return button.CostsMoney() || (playsToWin && (button.offersAd || button.hasPrice));
    });
    if (buttons.empty() || (playsToWin && std::ranges::any_of(buttons, &SVisibleButton::isSpinning)))
        return {};
    if (const SVisibleButton* best = playsToWin ? BestAbility(buttons) : nullptr)
        return best->position;
    std::vector<Vec2> positions;
    for (const SVisibleButton& button : buttons)
        positions.push_back(button.position);
    // In long lists, sometimes take the lowest button, which usually closes the menu.
    constexpr size_t readable = 8;
    if (positions.size() > readable && Random::Value() < 0.3f)
        return *std::ranges::min_element(positions, {}, &Vec2::y);
    // Don't press the same button again before all others.
    std::vector<Vec2> others = positions;
    // Buttons are remembered by position. The list is emptied when all visible ones have had their
    // turn, and by CheckProgress when the number of open menus changes.
    std::erase_if(others, [&](Vec2 position) { return Contains(pressed, position); });
    if (others.empty())
        pressed.clear();
    return pressed.emplace_back(Random::Pick(std::span(others.empty() ? positions : others)));
}

// Null if none is offered.
const SVisibleButton* CBot::BestAbility(std::span<const SVisibleButton> buttons) {
    using enum EAbilityId;
    constexpr EAbilityId bestFirst[] = {
        ExtraLive, FrontBulletPlusOne, Multishot,     AttackSpeedBoost, DamageBoost,           Ricoched,
        Wampire,   HealthMax,          CriticalBoost, PiercingAmmo,     AttackSpeedBoostMinor, DamageBoostMinor,
        Bolt,      DiagonalBullets,    Blaze,         Poison,           CriticalBoostMinor};
    constexpr float hurt = 0.45f; // share of health below which healing comes first
    const CPlayer& hero = *CGameController::Instance()->PlayerReference().Player;
    // The lowest rank wins. The list gives 0 to 16 and an ability that isn't in it 17, while
    // healing gets 18 and buttons without an ability 19. With 40 of 100 health, healing gets -1
    // and comes before all others.
    const auto rank = [&](const SVisibleButton& button) -> std::ptrdiff_t {
        if (button.ability == None)
            return std::ssize(bestFirst) + 2;
        if (button.ability == Health)
            return hero.Health() < hurt * hero.MaxHp() ? -1 : std::ssize(bestFirst) + 1;
        return std::ranges::find(bestFirst, button.ability) - bestFirst;
    };
    // Needs at least one button, which ChooseButton has made sure of. If the best has no ability,
    // none of the others has one either.
    const auto best = std::ranges::min_element(buttons, {}, rank);
    return best->ability == None ? nullptr : &*best;
}

void CBot::PressRandomButton() {
    float now = Time::ForegroundSinceStart();
    if (now < nextPress)
        return;
    // Set even if no button is found, so that the search for buttons isn't repeated in each frame.
    nextPress = now + 0.9f;
    if (std::optional<Vec2> position = ChooseButton())
        Tap(*position);
}

// The finger must be up before this. OnUpdate sees to it with MoveStick before it presses a
// button, and lifts the finger again in a later update.
void CBot::Tap(Vec2 position) {
    SimulatedInput::Down(0, position);
    isTapping = true;
}

// --- Progress of the run ------------------------------------------------------------------------------------------

void CBot::CheckProgress(CGameController& game) {
    float now = Time::ForegroundSinceStart(), enemyHealth = 0;
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        if (enemy)
            enemyHealth += enemy->Health();
    const CPlayer& hero = *game.PlayerReference().Player;
    // Adds up losses without subtracting what is healed: 100, 80, 90, 70 gives 40. At the start of
    // a run lastHealth is 0, so the first frame adds nothing.
    lostHealth += std::max(0.0f, std::exchange(lastHealth, hero.Health()) - hero.Health());
    Vec2 position = To2D(hero.Position());
    int currentRound = game.LevelController->CurrentRound();
    // lastPosition is updated only here, so slow movement adds up until it exceeds 1 unit.
    if (enemyHealth != lastEnemyHealth || Length(position - lastPosition) > 1 || currentRound != round) {
        // Steps alone don't end a fight: the hero may walk up and down behind an obstacle forever.
        if (enemyHealth < lastEnemyHealth || enemyHealth == 0 || currentRound != round)
            lastProgress = now;
        lastEnemyHealth = enemyHealth;
        lastPosition = position;
        round = currentRound;
        lastChange = now;
    }
    CMenuManagerIngame* menus = game.MenuManager();
    if (size_t opened = menus ? menus->OpenedMenus().size() : 0; std::exchange(lastOpenMenus, opened) != opened) {
        lastProgress = now; // a menu opened or closed
        pressed.clear();
    }
    if (enemyHealth > 0 && !(menus && menus->IsActive()))
        secondsFought += Time::RealDelta();
    bool isOver = menus && (menus->IsMenuActive(EMenuIngame::EndingScreen) ||
                            menus->IsMenuActive(EMenuIngame::ArenaEndingScreen));
    // Without a menu manager there is no ending screen to wait for, so the hero's death ends the
    // run.
    if (!menus)
        isOver = game.PlayerReference().Player->IsDead();
    // The ending lasts for many frames; comparing with the previous one counts the run once.
    if (isOver && !wasOver)
        OnRunEnded(game);
    wasOver = isOver;
    if (now - lastProgress > patience)
        Fail("no progress", game);
}

static std::string Opponents() {
    std::map<EAiId, int> kinds;
    for (auto& enemy : CurrentBattle::Enemies()->enemies)
        kinds[enemy->AiId()]++;
    std::string against;
    // Two kinds give ", against 3 A, 1 B", and no enemies an empty text, so it can be added to a
    // sentence as it is.
    for (auto [kind, count] : kinds)
        against += Format("{0}{1} {2}", against.empty() ? ", against " : ", ", count, kind);
    return against;
}

void CBot::PrintRoom(CGameController& game) {
    if (!printsProgress)
        return;
    // Printed on entering a room, so the lost health belongs to the room before; reading it also
    // sets it back to zero. Rounds are counted from 0 and printed from 1.
    std::puts(Format("round {0}: {1}, health {2:0} of {3:0}, {4:0} lost in the last room, after {5:0} s{6}",
                     game.LevelController->CurrentRound() + 1, game.LevelController->CurrentRoomId,
                     game.PlayerReference().Player->Health(), game.PlayerInfo->MaxHealth(),
                     std::exchange(lostHealth, 0.0f), Time::ForegroundSinceStart() - runStart, Opponents())
                  .c_str());
    std::fflush(stdout);
}

void CBot::PrintRun(const CGameController& game) const {
    if (!printsProgress)
        return;
    std::puts(Format("run {0}: round {1}, {2:0} s, {3:0} of them fighting, health {4:0}, {5}", runsEnded, round + 1,
                     Time::ForegroundSinceStart() - runStart, secondsFought, game.PlayerReference().Player->Health(),
                     game.LevelController->CurrentRoomId)
                  .c_str());
    std::fflush(stdout);
}

void CBot::OnRunEnded(CGameController& game) {
    runsEnded++;
    // Must come before the resets below, as it prints the duration of the run and the seconds
    // fought.
    PrintRun(game);
    runStart = Time::ForegroundSinceStart();
    secondsFought = 0;
    // With 20 rooms, a run that ends in round 18 fails, since 19 < 20, and one that ends in round
    // 19 has reached the last door.
    if (likeABoss && round + 1 < game.LevelController->GameMode().roomsCount)
        Fail("the run ended before the last door", game);
    // With runs = 0 the bot plays on without an end.
    if (runs > 0 && runsEnded >= runs)
        App::Quit();
}

// Positions are given relative to the room, so they can be compared with its layout wherever it
// lies in the world. The seed of the battle is logged to help repeat the run.
void CBot::Fail(std::string_view why, CGameController& game) {
    Vec3 hero = game.PlayerReference().Player->Position() - game.LevelController->CurrentRoom->Position();
    size_t menus = game.MenuManager() ? game.MenuManager()->OpenedMenus().size() : 0;
    std::string where = Format(", {0} menus open, time at {1:0.0}, with the hero at {2:0}, {3:0} and health {4:0}",
                               menus, Time::Scale(), hero.x, hero.z, game.PlayerReference().Player->Health());
    for (auto& enemy : CurrentBattle::Enemies()->enemies) {
        Vec3 position = enemy->Position() - game.LevelController->CurrentRoom->Position();
        where += Format(" and {0} at {1:0}, {2:0}", enemy->AiId(), position.x, position.z);
    }
    Log::Error(Format("The bot has failed: {0} in room {1}, round {2}, seed {3}, after {4:0} s{5}", why,
                      game.LevelController->CurrentRoomId, round + 1, game.PlayerInfo->BattleRandomSeed(),
                      Time::ForegroundSinceStart() - runStart, where));
    // Waits for another full span of patience before the same standstill is reported again. This
    // matters when runs is 0 and the game goes on after a failure.
    lastProgress = Time::ForegroundSinceStart();
    if (runs > 0)
        App::Quit();
}

/*
 * Moves a band over the floor and hurts the hero on it. BaseInit prepares it once: it builds the
 * floor mesh, collects the materials and listens for the boss's death. After that each Init places
 * the band and shows it, OnUpdate moves it and deals damage, and it hides itself when it has left
 * the room or has dissolved. dissolvesSince links these steps: from 0 upwards it stops the damage
 * and times the hiding.
 */
#include "ai/bosses/CBossPattern.h"
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionDie.h"
#include "ai/CAgentAi.h"
#include "ai/bosses/CBossPatternSafeZone.h"
#include "battle/Battle.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CBossPattern, CExtendedBehaviour)
    FIELDS(bottomEdge, topEdge, freePositions, moveSpeed, duration)
    ATTRIBUTES(NEEDED(bottomEdge, topEdge))
END

constexpr float DAMAGE_TICK = 0.8f, dissolveTime = 0.8f; // seconds

void CBossPattern::BaseInit() {
    // Both OnCreate and Init come here. A second pass would add the materials and the listener
    // again.
    if (isInited)
        return;
    isInited = true;
    LayFloor();
    for (Renderer* renderer : AllInChildren<Renderer>(true))
        if (Material* own = renderer->OwnMaterial())
            materials.push_back(own);
    if (auto* boss = InParents<CAgentAi>(true))
        boss->AgentActionHandler.OnAgentAction.Add(Bind<&CBossPattern::OnOwnerAction>(this));
    GetObject().SetActive(false);
}

// Squares of two colours. A piece is left out if all its corners lie in a safe zone, so that everything that looks safe
// is safe.
void CBossPattern::LayFloor() {
    constexpr float width = 24, square = 2, piece = 0.5f, height = 0.06f;
    constexpr Color colors[] = {{0.9f, 0.28f, 0.17f, 1}, {1, 0.35f, 0.21f, 1}};
    auto* shown = InChildren<MeshRenderer>(true);
    if (!shown || shown->GetMesh())
        return;
    floor = std::make_unique<Mesh>();
    float near = bottomEdge->GetTransform().LocalPosition().z, far = topEdge->GetTransform().LocalPosition().z;
    // The 0.01 keeps rounding errors from adding a row beyond the far edge.
    for (float z = near; z < far - 0.01f; z += piece) {
        int latest = -1; // colour of the piece to the left, which is widened as long as the colour stays the same
        for (float x = -width / 2; x < width / 2 - 0.01f; x += piece) {
            const Vec3 corners[] = {{x, 0, z}, {x, 0, z + piece}, {x + piece, 0, z + piece}, {x + piece, 0, z}};
            bool isFree = std::ranges::any_of(freePositions, [&](const Ref<CBossPatternSafeZone>& zone) {
                Vec3 middle = zone->GetTransform().LocalPosition();
                // WillHurt compares in the same way; change both together, or the floor would no
                // longer show what hurts.
                return std::ranges::all_of(corners,
                                           [&](Vec3 corner) { return SqrLength(corner - middle) < zone->Radius(); });
            });
            // Counts 2-unit squares from the left and the near edge and takes odd or even: x = -9
            // lies in square 1 and z = near + 3 in square 1, sum 2, colour 0.
            const int color = isFree ? -1 : (Floor((x + width / 2) / square) + Floor((z - near) / square)) & 1;
            const int before = std::exchange(latest, color);
            // latest is now -1, so the next piece starts a new rectangle and none stretches across
            // the hole.
            if (isFree)
                continue;
            if (color == before) {
                // The last two corners stored are the right-hand ones, far and near. Moving them
                // turns up to four pieces of a square into one rectangle.
                for (size_t right : {1u, 2u})
                    floor->positions[floor->positions.size() - right].x = x + piece;
                continue;
            }
            auto first = static_cast<uint32_t>(floor->positions.size());
            for (Vec3 corner : corners) {
                floor->positions.push_back(corner + Vec3{0, height, 0});
                floor->normals.push_back({0, 1, 0});
                floor->colors.push_back(colors[color]);
            }
            for (uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u})
                floor->indices.push_back(first + corner);
        }
    }
    floor->ComputeBounds();
    // The renderer gets a plain pointer, so floor must keep the mesh as long as it is shown.
    shown->SetMesh(floor.get());
}

void CBossPattern::Init(float newDamage, Vec3 leftBottomCorner, Vec3 rightTopCorner, Vec3 startPos) {
    BaseInit();
    // The band is a child of the boss, which may have turned.
    GetTransform().SetRotation({});
    GetTransform().SetPosition(startPos);
    damage = newDamage;
    roomBottomEdgePos = leftBottomCorner;
    lastDamageTime = 0;
    for (Material* material : materials) {
        material->Set(Hash("_LeftBottomCorner"), Vec4{leftBottomCorner.x, leftBottomCorner.y, leftBottomCorner.z, 0});
        material->Set(Hash("_RightTopCorner"), Vec4{rightTopCorner.x, rightTopCorner.y, rightTopCorner.z, 0});
    }
    // Clears a dissolve left from the last use, without which the reused band would be harmless
    // and soon hidden.
    SetDissolve(false);
    GetObject().SetActive(true);
}

void CBossPattern::SetDissolve(bool state) {
    dissolvesSince = state ? Time::SinceLevelLoad() : -1;
    for (Material* material : materials) {
        material->SetKeyword("_DISSOLVE_ON", state);
        if (state)
            material->Set(Hash("_DissolveStartTime"), dissolvesSince);
    }
}

// Stops damaging as soon as the boss dies.
void CBossPattern::OnOwnerAction(CAgentAction& action) {
    if (action.As<CAgentActionDie>() && action.IsActive())
        SetDissolve(true);
}

bool CBossPattern::WillHurt(Vec3 position, float seconds) const {
    // In the band's frame of reference at that time.
    Vec3 then = position - GetTransform().Forward() * (moveSpeed * seconds);
    // With moveSpeed -3, a point at z = 4 asked about for two seconds ahead is compared as z = 10,
    // so the present edges can be used. x isn't tested against the edges.
    if (dissolvesSince >= 0 || then.z <= bottomEdge->GetTransform().Position().z ||
        then.z >= topEdge->GetTransform().Position().z)
        return false;
    return std::ranges::none_of(freePositions, [then](const Ref<CBossPatternSafeZone>& zone) {
        return SqrLength(then - zone->Posiiton()) < zone->Radius();
    });
}

void CBossPattern::OnUpdate() {
    GetTransform().SetPosition(Position() + GetTransform().Forward() * (moveSpeed * Time::Delta()));
    bool isGone = dissolvesSince >= 0 && Time::SinceLevelLoad() > dissolvesSince + dissolveTime;
    // As the band moves towards the near end, it has left the room once its far edge is past that
    // end.
    if (isGone || topEdge->GetTransform().Position().z < roomBottomEdgePos.z)
        GetObject().SetActive(false);
    DealDamage();
}

void CBossPattern::DealDamage() {
    CAgent* hero = CurrentBattle::Hero();
    if (Time::SinceLevelLoad() < lastDamageTime + DAMAGE_TICK || !hero || hero->IsDead() ||
        !WillHurt(hero->Position(), 0))
        return;
    hero->DoExternalDamage(Ceil(damage));
    // Only a hit restarts the tick, so a hero who steps in long after the last one is hurt in that
    // frame.
    lastDamageTime = Time::SinceLevelLoad();
}

// Hide the band when its boss is removed.
void CBossPattern::OnDisable() { GetObject().SetActive(false); }

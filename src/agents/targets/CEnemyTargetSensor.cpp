/*
 * Picks a target for automatic aiming. Fill gathers the eligible enemies with their squared
 * distances in a shared buffer, Heapsort orders them, and FirstVisible walks from the nearest
 * outwards until a ray finds one. Sorting first means that rays are cast only as far as the first
 * visible enemy.
 */
#include "agents/targets/CEnemyTargetSensor.h"
#include "agents/CHitzone.h"
#include "agents/player/CPlayer.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EAbilityId.h"
#include "platform/physics/Collider.h"
#include "platform/physics/Physics.h"
#include <algorithm>

// Shared by all searches to avoid allocations. The next Fill overwrites it, so a span into it must
// not be kept.
std::vector<CEnemyTargetSensor::SNearbyEnemy> CEnemyTargetSensor::buffer(50);

CAgentEnemy* CEnemyTargetSensor::GetClosestVisibleEnemy(Vec3 from, std::span<const Ref<CAgent>> except,
                                                        const CAgent* owner, bool checkVisibility) {
    std::span<SNearbyEnemy> found = Fill(from, except);
    if (found.empty())
        return nullptr;
    Heapsort(found);
    if (!checkVisibility)
        return found[0].enemy;
    if (CAgentEnemy* visible = FirstVisible(from, found))
        return visible;
    auto* hero = dynamic_cast<const CPlayer*>(owner);
    // Reached when no enemy is visible. An owner that is null or not the hero gets no target here.
    return hero && hero->HaveAbility(EAbilityId::BouncyWallAmmo) ? found[0].enemy : nullptr;
}

std::span<CEnemyTargetSensor::SNearbyEnemy> CEnemyTargetSensor::Fill(Vec3 from, std::span<const Ref<CAgent>> except) {
    CEnemyManager* manager = CurrentBattle::Enemies();
    if (!manager)
        return {};
    // Grown before the loop, so that the index can't run past the end even if all enemies qualify.
    if (buffer.size() < manager->enemies.size())
        buffer.resize(manager->enemies.size());
    size_t count = 0;
    for (const Ref<CAgentEnemy>& enemy : manager->enemies)
        if (enemy && !enemy->IsImmortal() && !Contains(except, enemy))
            buffer[count++] = {enemy.Get(), SqrLength(enemy->Position() - from)};
    return std::span(buffer).first(count);
}

// A ray doesn't hit a collider that it starts in.
static bool IsInsideHitzone(const CAgentEnemy& enemy, Vec3 eye) {
    return std::ranges::any_of(enemy.HitZones(), [eye](const Ref<CHitzone>& zone) {
        const Collider* body = zone ? zone->Get<Collider>() : nullptr;
        // A negative distance means that the eye lies inside the shape.
        return body && body->IsWorking() && Measure(body->GetShape(), eye, eye).distance < 0;
    });
}

bool CEnemyTargetSensor::IsVisible(Vec3 from, const CAgentEnemy& enemy) {
    Vec3 eye = from + Vec3{0, 0.5f, 0}, offset = enemy.CenterPoint() - eye;
    LayerMask layers = CObjectLayerMask::Enemies() | CObjectLayerMask::StaticGeometry();
    // The ray goes one unit past the enemy's centre, so it doesn't end just short of a collider
    // there.
    std::optional<RayHit> hit = Physics::Ray(eye, Normalized(offset), Length(offset) + 1, layers);
    CHitzone* met = hit ? CHitzone::Of(*hit->collider) : nullptr;
    // The first thing hit decides: a wall has no hitzone and blocks the view, while a hitzone of
    // any agent will do.
    return (met && dynamic_cast<CAgent*>(met->HitZoneOwner())) || IsInsideHitzone(enemy, eye);
}

CAgentEnemy* CEnemyTargetSensor::FirstVisible(Vec3 from, std::span<const SNearbyEnemy> sorted) {
    auto found = std::ranges::find_if(sorted, [from](auto& one) { return IsVisible(from, *one.enemy); });
    return found == sorted.end() ? nullptr : found->enemy;
}

bool CEnemyTargetSensor::IsTarget(Vec3 from, const CAgentEnemy& enemy) {
    return !enemy.IsDead() && !enemy.IsImmortal() && IsVisible(from, enemy);
}

// --- Sorting -----------------------------------------------------------------------------------------------------

void CEnemyTargetSensor::Heapsort(std::span<SNearbyEnemy> list) {
    Heapify(list);
    // The test reads the old value and the body the decremented one: three entries give 2 and 1,
    // none or one give no pass.
    for (size_t last = list.size(); last-- > 1;) {
        // The farthest enemy is at the root and moves to the end, which builds the list nearest
        // first. Distances 1, 4, 9 become the heap 9, 1, 4, then 4, 1, 9 and finally 1, 4, 9.
        std::swap(list[0], list[last]);
        Down(list.first(last));
    }
}

void CEnemyTargetSensor::Heapify(std::span<SNearbyEnemy> list) {
    // Inserts one entry after another. Another way to build the heap, or std::sort, could order
    // equal distances differently.
    for (size_t i = 1; i < list.size(); i++)
        Up(list, i);
}

void CEnemyTargetSensor::Up(std::span<SNearbyEnemy> list, size_t index) {
    while (index > 0) {
        size_t parent = (index - 1) / 2;
        // Equal entries don't swap, which is part of the fixed order of ties.
        if (list[parent].sqrtDistance >= list[index].sqrtDistance)
            return;
        std::swap(list[parent], list[index]);
        index = parent;
    }
}

void CEnemyTargetSensor::Down(std::span<SNearbyEnemy> list) {
    size_t a = 0, b = 1;
    while (b < list.size()) {
        // Takes the farther child, and the left one if both are equal.
        if (b + 1 < list.size() && list[b].sqrtDistance < list[b + 1].sqrtDistance)
            b++;
        if (list[a].sqrtDistance >= list[b].sqrtDistance)
            return;
        std::swap(list[a], list[b]);
        a = b;
        b = 2 * b + 1;
    }
}

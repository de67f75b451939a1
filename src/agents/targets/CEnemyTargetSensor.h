#pragma once
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"
#include <span>
#include <vector>

class CAgent;
class CAgentEnemy;

// Finds the nearest visible enemy, for all automatic aiming. Enemies behind other enemies count as visible; immortal
// ones are no targets.
class CEnemyTargetSensor {
public:
    struct SNearbyEnemy {
        CAgentEnemy* enemy = nullptr;
        float sqrtDistance = 0; // squared
    };

    // `owner` is the one who aims. If the hero's bullets bounce off walls, hidden enemies count, too.
    static CAgentEnemy* GetClosestVisibleEnemy(Vec3 from, std::span<const Ref<CAgent>> except, const CAgent* owner,
                                               bool checkVisibility);
    // Whether an earlier target is still valid from here.
    static bool IsTarget(Vec3 from, const CAgentEnemy& enemy);

    // Nearest first. The order of equally distant enemies must not change.
    static void Heapsort(std::span<SNearbyEnemy> list);

private:
    static void Heapify(std::span<SNearbyEnemy> list);
    static void Up(std::span<SNearbyEnemy> list, size_t index);
    static void Down(std::span<SNearbyEnemy> list);
    static std::span<SNearbyEnemy> Fill(Vec3 from, std::span<const Ref<CAgent>> except);
    static bool IsVisible(Vec3 from, const CAgentEnemy& enemy);
    static CAgentEnemy* FirstVisible(Vec3 from, std::span<const SNearbyEnemy> sorted);

    static std::vector<SNearbyEnemy> buffer; // raw pointers, valid during one call only
};

#pragma once
#include "platform/core/Object.h"
#include "platform/maths/Maths.h"
#include <span>
#include <vector>

class CAgent;
class CAgentEnemy;

// Who is the nearest enemy that can be seen from here? Every automatic aim of the battle asks this. An enemy behind
// another one counts as seen; the immortal are no targets.
class CEnemyTargetSensor {
public:
    struct SNearbyEnemy {
        CAgentEnemy* enemy = nullptr;
        float sqrtDistance = 0; // squared
    };

    // `owner` aims; the hero's bullets that bounce off walls also seek whom he doesn't see.
    static CAgentEnemy* GetClosestVisibleEnemy(Vec3 from, std::span<const Ref<CAgent>> except, const CAgent* owner,
                                               bool checkVisibility);
    // Whether somebody chosen earlier is still worth a shot from here.
    static bool IsTarget(Vec3 from, const CAgentEnemy& enemy);

    // The nearest first; who comes first of equally far ones is part of the rule.
    static void Heapsort(std::span<SNearbyEnemy> list);

private:
    static void Heapify(std::span<SNearbyEnemy> list);
    static void Up(std::span<SNearbyEnemy> list, size_t index);
    static void Down(std::span<SNearbyEnemy> list);
    static std::span<SNearbyEnemy> Fill(Vec3 from, std::span<const Ref<CAgent>> except);
    static bool IsVisible(Vec3 from, const CAgentEnemy& enemy);
    static CAgentEnemy* FirstVisible(Vec3 from, std::span<const SNearbyEnemy> sorted);

    static std::vector<SNearbyEnemy> buffer; // raw pointers: good for one call
};

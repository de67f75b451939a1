#include "agents/targets/CEnemyTargetSensor.h"

std::vector<CEnemyTargetSensor::SNearbyEnemy> CEnemyTargetSensor::buffer(50);

CAgentEnemy* CEnemyTargetSensor::GetClosestVisibleEnemy(Vec3, std::span<const Ref<CAgent>>, const CAgent*, bool) {
    return nullptr;
}

// --- The order ---------------------------------------------------------------------------------------------------

void CEnemyTargetSensor::Heapsort(std::span<SNearbyEnemy> list) {
    Heapify(list);
    for (size_t last = list.size(); last-- > 1;) {
        std::swap(list[0], list[last]);
        Down(list.first(last));
    }
}

void CEnemyTargetSensor::Heapify(std::span<SNearbyEnemy> list) {
    for (size_t i = 1; i < list.size(); i++)
        Up(list, i);
}

void CEnemyTargetSensor::Up(std::span<SNearbyEnemy> list, size_t index) {
    while (index > 0) {
        size_t parent = (index - 1) / 2;
        if (list[parent].sqrtDistance >= list[index].sqrtDistance)
            return;
        std::swap(list[parent], list[index]);
        index = parent;
    }
}

void CEnemyTargetSensor::Down(std::span<SNearbyEnemy> list) {
    size_t a = 0, b = 1;
    while (b < list.size()) {
        if (b + 1 < list.size() && list[b].sqrtDistance < list[b + 1].sqrtDistance)
            b++;
        if (list[a].sqrtDistance >= list[b].sqrtDistance)
            return;
        std::swap(list[a], list[b]);
        a = b;
        b = 2 * b + 1;
    }
}

#pragma once
#include <cstdint>
#include <vector>

enum class EEnemyWeapon : int32_t;

// A state of a mind, as far as the row of its owner must know it.
class IArmedState {
public:
    virtual ~IArmedState() = default;
    virtual void AddWeapons(std::vector<EEnemyWeapon>& weapons) const = 0; // that it uses; None counts for nothing
};

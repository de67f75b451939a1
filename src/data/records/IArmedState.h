#pragma once
#include <cstdint>
#include <vector>

enum class EEnemyWeapon : int32_t;

// The part of an AI state that its owner's record needs.
class IArmedState {
public:
    virtual ~IArmedState() = default;
    virtual void AddWeapons(std::vector<EEnemyWeapon>& weapons) const = 0; // None: one is missing
};

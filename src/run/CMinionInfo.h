#pragma once
#include "run/CInitialPlayerInfo.h"

class CPlayerInfo;

// The stats of a companion in this run.
class CMinionInfo {
public:
    CMinionInfo() = default;
    explicit CMinionInfo(const CInitialMinionInfo& initialInfo) : initialInfo(initialInfo) {}
    void Recalculate(const CPlayerInfo& run);

    float Damage = 0;
    float CritChance = 0;
    float FireRate = 0; // seconds between shots
    float FireRateMod = 0;
    float MoveSpeed = 0;

private:
    CInitialMinionInfo initialInfo;
};

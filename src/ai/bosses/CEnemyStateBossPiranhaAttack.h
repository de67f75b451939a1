#pragma once
#include "ai/states/CEnemyStateWithTimer.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/scene/RangedFloat.h"
#include "platform/scene/Routine.h"

// Fires shells, and lets its four small heads fire down the room one after the other. Both have their own intervals,
// for as long as the state lasts.
class CEnemyStateBossPiranhaAttack final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossPiranhaAttack)

public:
    static constexpr int HEAD_SHOOTS_COUNT = 4, MORTAR_SHELLS_COUNT = 8;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return HEAD_SHOOTS_COUNT + 1; }

private:
    void PrepareMoratarAttack(bool isFirstCall);
    void PrepareHeadsAttack(bool isFirstCall);
    void UpdateMortar();
    void DoMortarFire();
    void DoFireHeads();
    Routine FireHead(int head, Vec3 origin);

    // authored: seconds between two attacks
    RangedFloat mortarAttackDelay, headAttackDelay;
    EEnemyWeapon mortarWeapon = EEnemyWeapon::BossPiranhaMortar;
    EEnemyWeapon headsWeapon = EEnemyWeapon::BossPiranhaHeads;

    float mortarAttackTimeStart = 0, headAttackTimeStart = 0; // state time
    bool moratAttackAnimPlayed = false;
    std::vector<RoutineHandle> headRoutines; // for all volleys that are still running
};

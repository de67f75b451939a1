#pragma once
#include "ai/CAgentEnemy.h"

class CBossHatterGraphics;
class CBossHatterTongue;

// The parts that the hatter's attacks use: tongue, cube, dice, eyes, and a hat that changes its colour twice.
class CAgentEnemyHatter final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyHatter)

public:
    void Init() override;
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;

    // The colour change of the hat, from 0 to 1
    void OnHatterPurpleStart() const;
    void OnHatterPurpleUpdate(float value) const;
    void OnHatterPurpleStop() const;
    void OnHatterRedStart() const;
    void OnHatterRedUpdate(float value) const;
    void OnHatterRedStop() const;

    void OnTongueAttackStart();
    void OnTongueAttackRelease();
    void OnPimpleAttack(int id);
    void OnDiceAttack();
    void OnDiceRelease();
    void OnRubiksCubeAttack();
    void OnRubiksCubeRelease();
    void OnEyesStateChange(bool active);

private:
    void InitMaterial() const;

    // authored
    Ref<CBossHatterTongue> tongue;
    Ref<CBossHatterGraphics> rubiksCube, dice;
    std::vector<Ref<CBossHatterGraphics>> eyes;
};

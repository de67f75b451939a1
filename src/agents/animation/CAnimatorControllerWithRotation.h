/*
 * Extends the enemy controller with two animator parameters, Move and Rotation, which are written
 * in the OnUpdate override.
 */
#pragma once
#include "agents/animation/CAnimatorControllerEnemy.h"

// Blends in turning steps.
class CAnimatorControllerWithRotation final : public CAnimatorControllerEnemy {
    DESCRIBED(CAnimatorControllerWithRotation)

protected:
    void OnUpdate() override;

private:
    static constexpr int MoveValueHash = Hash("Move");
    static constexpr int RotationeValueHash = Hash("Rotation");
};

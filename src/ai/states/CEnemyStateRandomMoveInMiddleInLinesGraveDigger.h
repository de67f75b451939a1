/*
 * Declares a random-move state that works with a path component on the same enemy and listens to
 * the enemy's actions.
 */
#pragma once
#include "ai/states/CEnemyStateRandomMove.h"

class CEnemyBossGravediggerPath;
enum class EEnemyWeapon : int32_t;

// Runs through the whole room and leaves a damaging trail.
class CEnemyStateRandomMoveInMiddleInLinesGraveDigger final : public CEnemyStateRandomMove {
    DESCRIBED(CEnemyStateRandomMoveInMiddleInLinesGraveDigger)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateEnd() override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    Vec3 GetRandomPintInRoom() override;

private:
    void OnAgentAction(CAgentAction& action);

    // Set in Init, which fails if the enemy has no such component.
    Ref<CEnemyBossGravediggerPath> gravediggerPath;
};

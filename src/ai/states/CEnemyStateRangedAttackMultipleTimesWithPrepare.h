/*
 * Keeps the authored settings, grouped mostly in CData, apart from the progress of the current
 * visit, which OnStateStart resets.
 */
#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/CRunningAction.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include <optional>

enum class EEnemyWeapon : int32_t;

// One long wind-up, then several shots, each aimed separately.
class CEnemyStateRangedAttackMultipleTimesWithPrepare final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateRangedAttackMultipleTimesWithPrepare)

public:
    struct CData {
        DESCRIBED(CData)
        float preapeFireAnimDuration = 0;
        float fireAnimDuration = 0; // per shot
        float fireAnimTime = 0;     // of the shot, since the start of the animation
        float endFireAnimDuration = 0;
        EEnemyWeapon weapon = {};
        // Counted from zero, so ShootPoints adds one: index 2 needs three shoot points.
        int shootPointIndex = 0;
        EEnemyStateId nextState = EEnemyStateId::None;
    };

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(data.nextState); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(data.weapon); }
    size_t ShootPoints() const override { return static_cast<size_t>(data.shootPointIndex) + 1; }
    void OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const override;

private:
    // Starts the animation and the turn towards the hero; the shot itself comes later, from
    // DoFire.
    void BeginShot();
    // Does nothing while no action is running.
    void ContinueShooting();
    void DoFire();

    // authored
    CData data;
    // Number of shots in one visit to the state.
    int attacksCount = 3;

    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    CRunningAction<CAgentActionLookAtAi> lookAtAction{*this};
    // Goes up when a shot's action is over, not when the shot is fired.
    int attacksDoneCount = 0;
    // In stateTime seconds: the end of the wind-up at first, then the start of the latest action.
    float attackStartTime = 0;
    // Concerns the current action only; BeginShot clears it.
    bool fired = false;
    std::optional<float> stateEndTime; // set after the last shot
};

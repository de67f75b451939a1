#pragma once
#include "ai/SAiShot.h"
#include "data/ids/EEnemyStateId.h"
#include "data/records/IArmedState.h"
#include "platform/content/Record.h"
#include <string_view>

class BuildContext;
class CAgent;
class CAgentAction;
class CAgentActionLookAtAi;
class CAgentAi;
class CConfigAi;
class CRunningActionBase;
template <class T> class CRunningAction;

// One behaviour of an AI fighter. Authored in a slot of its config; each fighter has its own copy, which receives all
// actions of the fighter while it is the current state. A state never moves or fires by itself: it starts actions on
// its owner.
class CAiStateBase : public Record, public IArmedState {
    DESCRIBED(CAiStateBase)

public:
    virtual void Init(CAgentAi* newOwner);       // once per fighter
    virtual void GoToState(EEnemyStateId state); // after the current update
    virtual void OnStateUpdate(int frame);       // not in every frame: CEnemyManager distributes the updates
    virtual void OnStateStart() { isStateActive = true; }
    virtual void OnStateEnd(); // also ends the running actions
    virtual void Reset();      // at death and on return to the pool
    virtual void OnReturnToPool() {}
    virtual void OnActionStart(CAgentAction& action);
    virtual void OnAnimEvent(int event);
    virtual void OnActionStop(CAgentAction& action);

    EEnemyStateId StateId() const { return stateId; }
    void SetStateId(EEnemyStateId id) { stateId = id; }
    // Adds the slots that this state can lead to, for the content check.
    virtual void AddNextStates(std::vector<EEnemyStateId>& next) const;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    virtual size_t ShootPoints() const { return 1; } // that the template must have if it fires projectiles
    virtual std::string_view AuthoredAnimation() const { return {}; }
    // Checks what else the fighter's template must provide.
    virtual void OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const;

protected:
    CAgent& Player() const;                         // the hero
    void StartAction(CAgentAction* action) const;   // runs until it is ended explicitly
    void TriggerAction(CAgentAction* action) const; // ends immediately
    void PlaySound(uint32_t soundId) const;
    void PlayAnim(std::string_view name, float crossfadeTime = 0.1f) const;
    void LookAt(Vec3 position, float seconds) const;
    // Updates the running look-at action, or starts one.
    void Follow(CRunningAction<CAgentActionLookAtAi>& lookAt, Vec3 position, float seconds) const;
    void Fire(const SAiShot& shot) const;
    void ShakeCamera(float duration, float speed, float magnitude) const; // the hero's camera

    Ref<CAgentAi> owner;
    bool isStateActive = false;

private:
    friend class CRunningActionBase;
    EEnemyStateId stateId = EEnemyStateId::None; // authored as the name of the slot
    std::vector<CRunningActionBase*> runningActions;
};

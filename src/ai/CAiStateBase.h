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

// One behaviour of a fighter who thinks for himself. Authored in a slot of his mind; each body has its own copy, which
// hears everything that happens to the body while it is the current one. A state never moves or fires by itself: it
// gives its owner actions.
class CAiStateBase : public Record, public IArmedState {
    DESCRIBED(CAiStateBase)

public:
    virtual void Init(CAgentAi* newOwner);       // once for each body
    virtual void GoToState(EEnemyStateId state); // when its turn is over
    virtual void OnStateUpdate(int frame);       // not in every frame: the manager gives turns
    virtual void OnStateStart() { isStateActive = true; }
    virtual void OnStateEnd(); // ends the running actions
    virtual void Reset();      // death, or the way back to the pool
    virtual void OnReturnToPool() {}
    virtual void OnActionStart(CAgentAction& action);
    virtual void OnAnimEvent(int event);
    virtual void OnActionStop(CAgentAction& action);

    EEnemyStateId StateId() const { return stateId; }
    void SetStateId(EEnemyStateId id) { stateId = id; }
    // The slots that this state leads to, for the check of the whole mind.
    virtual void AddNextStates(std::vector<EEnemyStateId>& next) const;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    // What else must agree with the body that gets this mind.
    virtual void OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const;

protected:
    CAgent& Player() const;                         // the hero
    void StartAction(CAgentAction* action) const;   // begins; goes on until somebody ends it
    void TriggerAction(CAgentAction* action) const; // over at once
    void PlaySound(uint32_t soundId) const;
    void PlayAnim(std::string_view name, float crossfadeTime = 0.1f) const;
    void LookAt(Vec3 place, float seconds) const;
    // Leads the look that is under way, or begins one.
    void Follow(CRunningAction<CAgentActionLookAtAi>& lookAt, Vec3 place, float seconds) const;
    void Fire(const SAiShot& shot) const;
    void ShakeCamera(float duration, float speed, float magnitude) const; // of the hero

    Ref<CAgentAi> owner;
    bool isStateActive = false;

private:
    friend class CRunningActionBase;
    EEnemyStateId stateId = EEnemyStateId::None; // authored, as the name of the slot
    std::vector<CRunningActionBase*> runningActions;
};

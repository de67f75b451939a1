#pragma once
#include "engine/CExtendedBehaviour.h"
#include "run/CInitialPlayerInfo.h"

class CAgentAction;
class CAgentActionUseSuperItem;
class CPlayer;

// The hero's super item: charged by clearing rooms, used with one press, active for its duration.
class CPlayerSuperItemController final : public CExtendedBehaviour {
    DESCRIBED(CPlayerSuperItemController)

public:
    void Init(CPlayer& newOwner);
    bool CanUseSuperItem() const; // and its key was pressed in this frame
    bool IsInUse() const { return superItem != nullptr; }

protected:
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void OnAgentAction(CAgentAction& action);
    void UseSuperItem(CInitialPlayerInfo::SSuperItem item, bool autoActivate);
    void ApplyFreeze(float duration);
    Routine DoSlowDownTime(float duration, float factor);
    void PlaceTurret(CInitialPlayerInfo::SSuperItem item, float duration);
    void UseBoxer(float damage);
    Routine DoUseBlades(float duration);
    void Activate(CInitialPlayerInfo::SSuperItem item, float duration);

    Ref<CPlayer> owner;
    CAgentActionUseSuperItem* superItem = nullptr;
    bool slowsTime = false;
};

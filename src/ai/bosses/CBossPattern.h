#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/render/Mesh.h"

class CAgentAction;
class CBossPatternSafeZone;
class Material;

// A band of harm that a boss sends through his hall, as wide as the hall. One can stand in its holes. It hangs below
// the boss and is used again and again.
class CBossPattern final : public CExtendedBehaviour, public IDamageZone {
    DESCRIBED(CBossPattern)

public:
    void BaseInit(); // once; then it is hidden
    void Init(float newDamage, Vec3 leftBottomCorner, Vec3 rightTopCorner, Vec3 startPos);
    void SetDissolve(bool state);
    float Duration() const { return duration; }
    bool WillHurt(Vec3 place, float seconds) const override;

protected:
    void OnCreate() override { BaseInit(); }
    void OnUpdate() override;
    void OnDisable() override;

private:
    void LayFloor();
    void DealDamage();
    void OnOwnerAction(CAgentAction& action);

    // authored
    Ref<SceneObject> bottomEdge, topEdge; // the near one and the far one
    std::vector<Ref<CBossPatternSafeZone>> freePositions;
    float moveSpeed = 0; // below 0: towards the near end
    float duration = 10; // seconds that the boss waits for it

    float damage = 0, lastDamageTime = 0;
    Vec3 roomBottomEdgePos;
    std::vector<Material*> materials;
    std::unique_ptr<Mesh> floor;
    float dissolvesSince = -1;
    bool isInited = false;
};

#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/render/Mesh.h"

class CAgentAction;
class CBossPatternSafeZone;
class Material;

// A damaging band that a boss sends through the room, as wide as the room, with safe zones. It is a child of the boss
// and is reused.
class CBossPattern final : public CExtendedBehaviour, public IDamageZone {
    DESCRIBED(CBossPattern)

public:
    void BaseInit(); // once; hides the band
    void Init(float newDamage, Vec3 leftBottomCorner, Vec3 rightTopCorner, Vec3 startPos);
    void SetDissolve(bool state);
    float Duration() const { return duration; }
    bool WillHurt(Vec3 position, float seconds) const override;

protected:
    void OnCreate() override { BaseInit(); }
    void OnUpdate() override;
    void OnDisable() override;

private:
    void LayFloor();
    void DealDamage();
    void OnOwnerAction(CAgentAction& action);

    // authored
    Ref<SceneObject> bottomEdge, topEdge; // the near and the far edge
    std::vector<Ref<CBossPatternSafeZone>> freePositions;
    float moveSpeed = 0; // negative: towards the near end of the room
    float duration = 10; // seconds that the boss waits for it

    float damage = 0, lastDamageTime = 0;
    Vec3 roomBottomEdgePos;
    std::vector<Material*> materials;
    std::unique_ptr<Mesh> floor;
    float dissolvesSince = -1;
    bool isInited = false;
};

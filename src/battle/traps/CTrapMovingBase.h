#pragma once
#include "battle/traps/CTrapWithCollider.h"

class BuildContext;
class Transform;

// A trap that glides along a path of its own. It hurts where it is seen.
class CTrapMovingBase : public CTrapWithSphereCollider {
    DESCRIBED(CTrapMovingBase)

public:
    Vec3 ColliderPosition() const override { return currentPos; }
    void OnRoomInited() override;
    void OnRoomActivate(bool state) override;
    void OnBuild(BuildContext& context);

protected:
    void OnPhysicsStep() override { MoveOn(); }
    void OnUpdate() override { Place(); } // between two steps

    float GetCurrentProgress() const; // of this leg; above 1 when it is over
    virtual void GoNextPoint();
    virtual void RecalculateTargetPositions();
    Vec3 PathPoint(int index) const;
    int PathLength() const { return static_cast<int>(pathNodes.size()); }

    Vec3 startPos, targetPos; // of the leg
    int targetPathIndex = 0;

private:
    void MoveOn();
    void Place();

    // authored
    Ref<Transform> controlledTransform; // what moves
    std::vector<Ref<Transform>> pathNodes;
    float speed = 1;
    float startPositionTimeOffset = 0; // seconds that it has already been on its leg

    Vec3 currentPos;
    float travelTime = 0, travelStartTime = 0;
};

#pragma once
#include "battle/traps/CTrapWithCollider.h"

class BuildContext;
class Transform;

// A trap that moves along a path.
class CTrapMovingBase : public CTrapWithSphereCollider {
    DESCRIBED(CTrapMovingBase)

public:
    Vec3 ColliderPosition() const override { return currentPos; }
    void OnRoomInited() override;
    void OnRoomActivate(bool state) override;
    void OnBuild(BuildContext& context);

protected:
    void OnPhysicsStep() override { MoveOn(); }
    void OnUpdate() override { Place(); } // for smooth movement between two physics steps

    float GetCurrentProgress() const; // of the current path segment; above 1: finished
    virtual void GoNextPoint();
    virtual void RecalculateTargetPositions();
    Vec3 PathPoint(int index) const;
    int PathLength() const { return static_cast<int>(pathNodes.size()); }

    Vec3 startPos, targetPos; // of the current path segment
    int targetPathIndex = 0;

private:
    void MoveOn();
    void Place();

    // authored
    Ref<Transform> controlledTransform; // the moving part
    std::vector<Ref<Transform>> pathNodes;
    float speed = 1;
    float startPositionTimeOffset = 0; // seconds by which the first path segment is already advanced

    Vec3 currentPos;
    float travelTime = 0, travelStartTime = 0;
};

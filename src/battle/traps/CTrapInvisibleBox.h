#pragma once
#include "battle/traps/CTrapWithCollider.h"

// An invisible square that an attack makes dangerous for a while. Pooled.
class CTrapInvisibleBox final : public CTrapWithBoxCollider {
    DESCRIBED(CTrapInvisibleBox)

public:
    Vec3 ColliderPosition() const override { return colliderPosition; }
    void OnPoolInit() override { OnRoomInited(); }
    void OnGetFromPool() override;
    void OnReturnToPool() override;

protected:
    void OnUpdate() override { colliderPosition = Position(); }

private:
    Vec3 colliderPosition;
};

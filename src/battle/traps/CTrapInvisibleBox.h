#pragma once
#include "battle/traps/CTrapWithCollider.h"

// A square that somebody else's attack makes dangerous for a while: it comes from a pool and shows nothing.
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

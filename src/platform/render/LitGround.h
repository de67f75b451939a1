/*
 * Makes a component a lit floor with a size and ambient light of its own.
 */
#pragma once
#include "platform/render/LitFloor.h"
#include "platform/scene/Component.h"

// Ground outside of rooms that receives light and shadows.
class LitGround final : public Component, public LitFloor {
    DESCRIBED(LitGround)

public:
    void SetAmbient(const Vec3& color) { ambient = color; }

    const Object& Self() const override { return *this; }
    Rect Area() const override;
    float Floor() const override;
    Vec3 Ambient() const override { return ambient; }
    void Illuminate(RoomLightMap& map) const override;

protected:
    // Being on the list follows the enabled state, so LitFloor::Of doesn't find a disabled ground.
    void OnEnable() override { Enter(); }
    void OnDisable() override { Leave(); }

private:
    // authored
    Vec2 size{16, 16};
    Vec3 ambient{1, 1, 1};
};

/*
 * Declares a pooled boomerang that its holder drives by calling the two update methods. Direction
 * and offset together give the place it glides to.
 */
#pragma once
#include "agents/summons/EBoomerangType.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class CPlayer;
class Renderer;
enum class EExplosionId : int32_t;

// One boomerang: spins at its position around the hero and hits enemies there.
class CBoomerang final : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CBoomerang)

public:
    // Share of the remaining way covered per second, as a Lerp factor: a frame of 0.02 s closes 2%
    // of the gap.
    static constexpr float LOCAL_POSITION_SPEED = 1;
    static constexpr float ROTATION_SPEED = 800; // degrees a second
    static constexpr float DAMAGE_RADIUS = 2;

    void Init(CPlayer& hero, Transform& parent);
    void SetDirection(Vec3 newDirection);
    // Only stores the value; UpdateState turns it into a position along the direction.
    void SetTargetLocalOffset(float offset) { localOffset = offset; }
    void UpdateDamage();
    void UpdateState();
    EExplosionId GetExplosionId() const;

    void OnPoolInit() override;
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

private:
    void DealDamage();
    void SetState(bool isShown);

    // authored
    EBoomerangType type = EBoomerangType::None;
    LayerMask damageMask;

    std::vector<Ref<Renderer>> renderers;
    Vec3 direction{0, 0, 1}, targetLocalPosition;
    Quat rotation;
    Ref<CPlayer> player;
    float localOffset = 0, timer = 0;
    // Starts true so that the first SetState(false) isn't skipped as unchanged and really disables
    // the renderers.
    bool isShown = true;
};

#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/scene/Routine.h"

class CAgentEnemy;
class Renderer;

// A growing ring of blades that hits every enemy it passes.
class CSamuraiStorm final : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CSamuraiStorm)

public:
    static constexpr int BUFFER_SIZE = 20;
    static constexpr float ROTATION_SPEED = 1;
    static constexpr float DESTROY_DURATION = 0.4f;
    static constexpr float DAMAGE_TICK = 0.3f; // seconds between two hits on the same enemy

    void Init(Vec3 position, Vec3 leftBottom, Vec3 rightTop);
    void Release(); // starts the fade-out

    void OnPoolInit() override { enemyTimers.reserve(BUFFER_SIZE); }
    void OnReturnToPool() override { enemyTimers.clear(); }
    void OnGetFromPool() override {}

protected:
    void OnUpdate() override;

private:
    void DealDamage();
    Routine ReturnToPool();
    template <class T> void SetParameter(int value, const T& what);

    // authored
    Ref<Transform> circleTransform;
    std::vector<Ref<Renderer>> circleRenderers;

    std::vector<std::pair<Ref<CAgentEnemy>, float>> enemyTimers; // seconds since each enemy was hit
    float destroyTime = 0;
    bool isActive = false, isDamageActive = false;
};

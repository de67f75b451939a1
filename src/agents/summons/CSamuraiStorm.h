#pragma once
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/scene/Routine.h"

class CAgentEnemy;
class Renderer;

// A ring of blades that grows through the room and cuts everybody whom it passes.
class CSamuraiStorm final : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CSamuraiStorm)

public:
    static constexpr int BUFFER_SIZE = 20;
    static constexpr float ROTATION_SPEED = 1;
    static constexpr float DESTROY_DURATION = 0.4f;
    static constexpr float DAMAGE_TICK = 0.3f; // between two cuts of one enemy

    void Init(Vec3 position, Vec3 leftBottom, Vec3 rightTop);
    void Release(); // it begins to fade

    void OnPoolInit() override { enemyTimers.reserve(BUFFER_SIZE); }
    void OnReturnToPool() override { enemyTimers.clear(); }
    void OnGetFromPool() override {}

protected:
    void OnUpdate() override;

private:
    void Cut();
    Routine ReturnToPool();
    template <class T> void Tell(int value, const T& what);

    // authored
    Ref<Transform> circleTransform;
    std::vector<Ref<Renderer>> circleRenderers;

    std::vector<std::pair<Ref<CAgentEnemy>, float>> enemyTimers; // when each was cut last
    float destroyTime = 0;
    bool isActive = false, isDamageActive = false;
};

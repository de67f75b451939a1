#pragma once
#include "data/ids/EDebuffType.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"

class CAgent;
class CConfigDebuff;

// Damage over time on one fighter, such as fire and poison.
class CDebuffsController final : public CExtendedBehaviour, public IPoolable {
    DESCRIBED(CDebuffsController)

public:
    void Init(CAgent* newAgent) { agent = newAgent; }
    void AddDdebuff(EDebuffType type);
    bool HaveDot(EDebuffType type) const;
    void Clear(); // immediately, without events
    static CConfigDebuff* GetDebuffConfig(EDebuffType type);
    Transform* ParticleParent() const { return particleParent.Get(); }

    Listeners<EDebuffType> OnDebuffAdded; // also when a running one is renewed
    Listeners<EDebuffType> OnDebuffExpired;

    void OnPoolInit() override {}
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

protected:
    void OnUpdate() override;

private:
    struct CRunningDot {
        EDebuffType type;
        float endTime;
        float nextDamageTime;
        Ref<SceneObject> particle;
    };
    static void ReturnParticle(CRunningDot& dot);

    Ref<Transform> particleParent; // authored

    Ref<CAgent> agent;
    std::vector<CRunningDot> runningDots; // oldest first
};

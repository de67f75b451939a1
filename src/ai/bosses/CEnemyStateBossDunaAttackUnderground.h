#pragma once
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/CBlockers.h"
#include "engine/bundles/SBundleLink.h"
#include "engine/scene/RangedFloat.h"
#include "platform/scene/Routine.h"
#include "platform/scene/SceneObject.h"

// Roars, digs itself in while four worms emerge from the corners, bites from below where the hero stood, and emerges at
// its initial position: earlier if the worms are dead.
class CEnemyStateBossDunaAttackUnderground final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossDunaAttackUnderground)

public:
    INNER_ENUM(EDunaState, int32_t, None = 0, Raging = 1, DiggingDown = 2, DiggingUp = 3, FromUndergroundAttacking = 4)

    // seconds
    static constexpr float DIG_DOWN_DURATION = 1.9f, DIG_UP_DURATION = 1.4f, BITE_DURATION = 1.35f,
                           RAGE_DURATION = 3.5f;

    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void OnReturnToPool() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }

private:
    // An effect that is shown for a while, repeatedly.
    struct SShown {
        Ref<SceneObject> effect;
        RoutineHandle display;
    };

    void TryCreateParticles();
    void DigDown();
    void UpdateUnderground(float now);
    void UpdateBiteDamage(float now);
    void GenerateBiteTime(float now);
    void PlayBiteParticle(float now);
    void DoBite(float now);
    void DigUp(float now);
    void SpawnSpawns();
    void SetActiveCollisionDamage(bool state);
    bool IsAway() const;
    void ShowParticle(SShown& shown, Vec3 position, float duration, float delay = 0);
    static Routine DoShowParticle(Ref<SceneObject> effect, Vec3 position, float duration, float delay);

    // authored; seconds
    float timeOfDisplayBiteParticleBeforeBiteAnim = 2;
    RangedFloat biteDelay{2, 3};
    SBundleLink dunaDigParticleTemplate, dunaMarkerTemplate, wormRevevalTemplate;

    EDunaState state = EDunaState::None;
    CBlockers::Hold underground; // immortal while it is underground
    int currentBitesCount = 0;
    float nextBiteTime = 0, lastBiteTime = 0, endTime = 0; // level time
    std::optional<float> biteDamageTime, biteDamageEndTime;
    bool bitePointParticlePlayed = false;
    Vec3 bitePosition;
    Ref<SceneObject> particlesHolder; // a root object of the scene, removed with the battle
    SShown dunaDigParticle, dunaMarker;
    std::array<SShown, 4> wormReveval;
};

#pragma once
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/bundles/SBundleLink.h"

class CBossPattern;
enum class EEnemyWeapon : int32_t;

// Sends a damaging band through the whole room, or slaps the floor with two arms, which each send out four waves of
// projectiles.
class CEnemyStateBossKraken final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossKraken)

public:
    INNER_ENUM(EKrakenState, int32_t, None = 0, Pattern = 1, TentaclesSlap = 2)

    // seconds
    static constexpr float TENTACLE_SLAP_LAY_DURATION = 2, TENTACLE_SLAP_FIRE_DELAY = 0.7f,
                           TENTACLE_SLAP_TOTAL_DURATION = 6.8f;
    static constexpr int TENTACLE_SLAP_WAVES_COUNT = 4, TENTACLE_SLAP_PROJECTILES = 6;

    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 2; }

private:
    static EKrakenState GetState(); // random
    void FirePattern();
    void UpdatePattern();
    void UpdateTentacles();
    void FireWave();
    void MoveArms(const char* anim) const;

    std::vector<SBundleLink> patternTemplates; // authored

    std::vector<Ref<CBossPattern>> patterns; // created once
    float currentPatternDuration = 0;
    EKrakenState state = EKrakenState::None;
    int firesCount = 0; // waves of the current slap
    bool goUpAnimPlayed = false;
};

#pragma once
#include "ai/bosses/CEnemyStateBossLeaping.h"
#include "engine/scene/RangedInt.h"

enum class EEnemyWeapon : int32_t;

// Falling ice (Clamp), a fan of ice (IceThorns), a row of ice along the ground (Spikes), or a leap onto a distant hero.
class CEnemyStateBossYetiAttack final : public CEnemyStateBossLeaping {
    DESCRIBED(CEnemyStateBossYetiAttack)

public:
    INNER_ENUM(EYetiState, int32_t, None = 0, Clamp = 1, IceThorns = 2, Jump = 3, Spikes = 4)

    struct CYetiData {
        DESCRIBED(CYetiData)
        RangedInt clampAttackPRojectilesCount{7, 10};
        RangedInt ejectedThornsCount{1, 10};
    };

    // seconds and degrees
    static constexpr float CLAMP_FIRE_TIME = 1.5f, CLAMP_CAMERA_SHAKE_TIME = 3.05f, CLAMP_END_TIME = 3.6f;
    static constexpr float THORNS_FIRE_TIME = 1.8f, THORNS_END_TIME = 3.35f, THORNS_EJECT_ANGLE = 70;
    static constexpr float SPIKES_FIRE_TIME = 0.7f, SPIKES_END_TIME = 1.8f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 2; }

private:
    EYetiState GetState() const; // random
    void StartAttack();
    void UpdateClamp();
    void UpdateThorns();
    void UpdateSpikes();
    std::vector<Vec3> GetMortarPositions() const;
    void FireClamps();
    void FireThorns();

    CYetiData data; // authored

    EYetiState state = EYetiState::None;
    bool cameraShakePlayed = false;
};

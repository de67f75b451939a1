/*
 * A menu animation that needs one state in the animator and a float parameter for its direction.
 * The state's name is authored and therefore hashed in OnLoad, while the parameter's name is
 * fixed.
 */
#pragma once
#include "platform/animation/Hash.h"
#include "ui/menus/CMenuStrategyBase.h"

class Animator;

// Plays one animator state forwards to open and backwards to close, by the parameter "SpeedMultiplicator".
class CMenuStrategySimpleAnimator final : public CMenuStrategyBase {
    DESCRIBED(CMenuStrategySimpleAnimator)

public:
    // Must match the name of the parameter in the animator.
    static constexpr const char* SPEED_MULTIPLICATOR_PARAM = "SpeedMultiplicator";

    void OnLoad() override;
    bool IsOpened() const override;
    bool IsClosed() const override;
    std::string IsValid(const CMenuBase&) const override { return ""; }
    void Validate(CMenuBase& menu) const override;
    void OnStartOpening(CMenuBase& menu) override;
    void OnStopOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase& menu) override;
    void OnStopClosing(CMenuBase& menu) override;
    void OpenRaw(CMenuBase& menu) override;
    static std::string GetAnimatorMissingState(std::string_view state);

private:
    // Hashed at compile time, so it is valid even before OnLoad.
    static constexpr int speedMultiplicatorHash = Hash(SPEED_MULTIPLICATOR_PARAM);
    void Play(float speed, float normalizedTime, float advance);

    // authored
    std::string AnimStateName = "Anim";

    int animStateHash = 0;
    Ref<Animator> anim;
};

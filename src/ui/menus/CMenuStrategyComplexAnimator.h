/*
 * A menu animation made of two animator states. The authored names become hashes in OnLoad, which
 * must run before the first opening, because PlayAfter and HasPlayed work only with those hashes.
 */
#pragma once
#include "ui/menus/CMenuStrategyBase.h"

class Animator;

// Plays one animator state to open and another to close. If interrupted, the opposite state starts at the corresponding
// point.
class CMenuStrategyComplexAnimator final : public CMenuStrategyBase {
    DESCRIBED(CMenuStrategyComplexAnimator)

public:
    void OnLoad() override;
    bool IsOpened() const override { return HasPlayed(openingStateHash); }
    bool IsClosed() const override { return HasPlayed(closingStateHash); }
    std::string IsValid(const CMenuBase&) const override { return ""; }
    void Validate(CMenuBase& menu) const override;
    void OnStartOpening(CMenuBase& menu) override;
    void OnStopOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase& menu) override;
    void OnStopClosing(CMenuBase& menu) override;
    void OpenRaw(CMenuBase& menu) override;
    static std::string GetAnimatorMissingState(std::string_view state);

private:
    bool HasPlayed(int state) const;
    // Starts state where opposite has got to, mirrored, or from 0 if opposite is not current.
    void PlayAfter(int opposite, int state);

    // authored
    std::string ClosingStateName = "Closing";
    std::string OpeningStateName = "Opening";

    // While this is null, both IsOpened and IsClosed return true.
    Ref<Animator> anim;
    int closingStateHash = 0;
    int openingStateHash = 0;
};

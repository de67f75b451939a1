#pragma once
#include "ui/menus/CMenuStrategyBase.h"

class Animator;

// One state of the menu's animator to open, another to close. An interrupted one turns into the other, as far on as it
// still had to go.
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
    void PlayAfter(int opposite, int state);

    // authored
    std::string ClosingStateName = "Closing";
    std::string OpeningStateName = "Opening";

    Ref<Animator> anim;
    int closingStateHash = 0;
    int openingStateHash = 0;
};

/*
 * A menu animation that needs only one clip, because closing is the same clip with speed -1. The
 * player is looked up on opening and reused on closing.
 */
#pragma once
#include "ui/menus/CMenuStrategyBase.h"

class ClipPlayer;

// Plays one clip forwards to open and backwards to close.
class CMenuStrategySimpleAnimation final : public CMenuStrategyBase {
    DESCRIBED(CMenuStrategySimpleAnimation)

public:
    bool IsOpened() const override;
    bool IsClosed() const override;
    std::string IsValid(const CMenuBase&) const override { return ""; }
    void Validate(CMenuBase& menu) const override;
    void OnStartOpening(CMenuBase& menu) override;
    void OnStopOpening(CMenuBase& menu) override;
    void OnStartClosing(CMenuBase& menu) override;
    void OnStopClosing(CMenuBase& menu) override;
    void OpenRaw(CMenuBase& menu) override;

private:
    // Opening passes 1 and 0, closing -1 and 1, OpenRaw 1 and 1.
    void Play(float speed, float normalizedTime);

    // authored
    std::string animStateName = "Anim";

    Ref<ClipPlayer> anim;
};

#pragma once
#include "engine/CExtendedBehaviourBase.h"

class Animator;
class CanvasGroup;
class Text;

// The "room cleared" panel. It also pays the room's coins while the door opens.
class CUiRoomCompletedGraphics final : public CExtendedBehaviourBase {
    DESCRIBED(CUiRoomCompletedGraphics)

public:
    void Init();
    void Set(int coins, int xp, float later = 0); // later: delay in seconds
    void CollectAll();                            // pays the remaining coins immediately
    void anim_PlayFinishSound();

protected:
    void OnUpdate() override;
    void OnPause(bool paused) override;

private:
    void Show();
    void AvoidHero() const;
    Routine ShowLater(float seconds);
    void Hide();
    void AddCoins(int coins);
    Routine PlayAddCoinsAnim(float later);

    // authored
    Ref<Text> coinsBonus;
    Ref<Text> xpBonus;
    Ref<Animator> anim;

    Ref<CanvasGroup> canvas;
    RoutineHandle paying;
    int pendingCoins = 0; // not paid yet
};

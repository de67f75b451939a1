#pragma once
#include "engine/CExtendedBehaviourBase.h"

class Animator;
class CanvasGroup;
class Text;

// "Room cleared": shows what the room was worth, and pays out its coins while the door still waits.
class CUiRoomCompletedGraphics final : public CExtendedBehaviourBase {
    DESCRIBED(CUiRoomCompletedGraphics)

public:
    void Init();
    void Set(int coins, int xp, float later = 0); // seconds
    void CollectAll();                            // at once what is still on its way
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
    int pendingCoins = 0; // coins of the cleared room that are still on their way
};

#pragma once
#include "battle/rooms/CRoomControllerBoss.h"
#include "engine/CExtendedBehaviourBase.h"
#include <memory>

class Clip;
class ClipPlayer;
class Image;
class RectTransform;

// The combined health of all bosses in a room as one bar. A pale fill follows the red one and shows how much the last
// hit took.
class CUiBossHealthbar final : public CExtendedBehaviourBase {
    DESCRIBED(CUiBossHealthbar)

public:
    using CActiveEnemy = CRoomControllerBoss::CActiveEnemy;

    void AddEnemy(std::shared_ptr<CActiveEnemy> boss);
    void FadeOut(); // when all bosses are dead
    void Disable(); // without a fade

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnDestroy() override { ForgetBosses(); }

private:
    float HealthLeft() const;
    void MoveBelowPanels();
    void Refresh();
    void ForgetBosses();
    void Play(const Ref<Clip>& clip);
    Routine DoPlay(Ref<Clip> clip);

    // authored
    Ref<Image> healthBarFill, healthBarFillBg;
    Ref<Clip> animateIn, animateOut;
    std::vector<Ref<RectTransform>> above; // panels that stay visible: the bar is placed below the active ones

    std::vector<std::shared_ptr<CActiveEnemy>> bosses;
    Ref<ClipPlayer> anim;
    RoutineHandle playing;
};

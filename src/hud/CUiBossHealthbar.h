#pragma once
#include "battle/rooms/CRoomControllerBoss.h"
#include "engine/CExtendedBehaviourBase.h"
#include <memory>

class Clip;
class ClipPlayer;
class Image;
class RectTransform;

// What all bosses of a room have left, as one bar. A pale fill follows the red one, so that one sees how hard a hit
// was.
class CUiBossHealthbar final : public CExtendedBehaviourBase {
    DESCRIBED(CUiBossHealthbar)

public:
    using CActiveEnemy = CRoomControllerBoss::CActiveEnemy;

    void AddEnemy(std::shared_ptr<CActiveEnemy> boss);
    void Disable(); // at once

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnDestroy() override { ForgetBosses(); }

private:
    float HealthLeft() const;
    void Hang();
    void Refresh();
    void ForgetBosses();
    void Play(const Ref<Clip>& clip);
    Routine DoPlay(Ref<Clip> clip);

    // authored
    Ref<Image> healthBarFill, healthBarFillBg;
    Ref<Clip> animateIn, animateOut;
    std::vector<Ref<RectTransform>> above; // what stays in sight: the bar hangs below whatever of it is shown

    std::vector<std::shared_ptr<CActiveEnemy>> bosses;
    Ref<ClipPlayer> anim;
    RoutineHandle playing;
};

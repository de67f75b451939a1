#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"

class CAgentAction;
class Text;
enum class EItemId : int32_t;

// The super item's button: dark while it recharges, pulsing when it is ready.
class CUiSuperItem final : public CExtendedBehaviour {
    DESCRIBED(CUiSuperItem)

public:
    void Init(EItemId superItemId); // None: no super item in this run
    void SetCooldown(float charge); // 1: ready
    void PlayDuration(float seconds);
    bool CanBePressed() const; // false while something covers the button

    void button_UseSuperItem();

protected:
    void OnLateUpdate() override;

private:
    void OnAgentAction(CAgentAction& action);
    void SetPulsing(bool state);
    Routine DoPlayDuration(float seconds);

    // authored
    Ref<Image> icon;
    Ref<Text> durationText;
    Ref<Image> bgImageWithFill;
    Ref<SceneObject> superItemGraphicsWrapper;

    RoutineHandle showingDuration;
    Tween pulse; // while the item is ready
};

#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"

class CAgentAction;
class Text;
enum class EItemId : int32_t;

// The button of the hero's special thing: dark while it gathers strength, breathing when it is ready.
class CUiSuperItem final : public CExtendedBehaviour {
    DESCRIBED(CUiSuperItem)

public:
    void Init(EItemId superItemId); // None: this run has no such thing
    void SetCooldown(float charge); // 1: ready
    void PlayDuration(float seconds);
    bool CanBePressed() const; // nothing lies over it

    void button_UseSuperItem();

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
    Tween pulse; // while it is ready
};

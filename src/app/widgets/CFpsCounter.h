#pragma once
#include "engine/CExtendedBehaviourBase.h"

class Text;

// How fast the game runs, smoothed so that it can be read.
class CFpsCounter final : public CExtendedBehaviourBase {
    DESCRIBED(CFpsCounter)

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    Ref<Text> text;
    float currentVal = 0; // shown now
    float deltaTime = 0;
};

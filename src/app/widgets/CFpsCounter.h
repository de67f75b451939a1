#pragma once
#include "engine/CExtendedBehaviourBase.h"

class Text;

// Shows the frame rate, smoothed.
class CFpsCounter final : public CExtendedBehaviourBase {
    DESCRIBED(CFpsCounter)

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    Ref<Text> text;
    float currentVal = 0; // displayed value
    float deltaTime = 0;
};

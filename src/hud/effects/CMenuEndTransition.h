#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

// Grows over the whole screen before the game goes from menus to a battle or back.
class CMenuEndTransition final : public CExtendedBehaviour {
    DESCRIBED(CMenuEndTransition)

public:
    void Init();
    void ResetIntro(); // hides it again
    void Run(std::function<void()> onFinish, bool isHero);

protected:
    void OnCreate() override;

private:
    // authored: what grows
    Ref<Image> graphics;
    Ref<Image> graphicsHero;
};

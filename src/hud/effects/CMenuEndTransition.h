#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

// A transition that grows to cover the screen before the game switches between menus and battle.
class CMenuEndTransition final : public CExtendedBehaviour {
    DESCRIBED(CMenuEndTransition)

public:
    void Init();
    void ResetIntro(); // hides it again
    void Run(std::function<void()> onFinish, bool isHero);

protected:
    void OnCreate() override;

private:
    // authored: the images that grow
    Ref<Image> graphics;
    Ref<Image> graphicsHero;
};

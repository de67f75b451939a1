#pragma once
#include "engine/CExtendedBehaviour.h"

class BuildContext;
class Clip;

// How a crate falls, waits and opens. Its clips move "Crate" below the opening's root, and tell it what happens.
class CCrateAnimations final : public CExtendedBehaviour {
    DESCRIBED(CCrateAnimations)

public:
    Clip* FallAnimation() const { return fallAnimation.Get(); }
    Clip* IdleAnimation() const { return idleAnimation.Get(); }
    Clip* OpenAnimation() const { return openAnimation.Get(); }
    void Dissolve(bool state);

    void OnBuild(BuildContext& context); // a clip that tells nothing would be waited for without end

private:
    // authored
    Ref<Clip> fallAnimation, idleAnimation, openAnimation;
    std::vector<Ref<SceneObject>> disableOnDissolve;
};

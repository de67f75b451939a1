#pragma once
#include "engine/CExtendedBehaviour.h"

class BuildContext;
class Clip;

// Clips of a crate that falls, waits and opens. They move the object "Crate" below the stage and report by events.
class CCrateAnimations final : public CExtendedBehaviour {
    DESCRIBED(CCrateAnimations)

public:
    Clip* FallAnimation() const { return fallAnimation.Get(); }
    Clip* IdleAnimation() const { return idleAnimation.Get(); }
    Clip* OpenAnimation() const { return openAnimation.Get(); }
    void Dissolve(bool state);

    void OnBuild(BuildContext& context); // checks the clips: without their events, the opening would never go on

private:
    // authored
    Ref<Clip> fallAnimation, idleAnimation, openAnimation;
    std::vector<Ref<SceneObject>> disableOnDissolve;
};

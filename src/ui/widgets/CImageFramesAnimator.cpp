/*
 * A single coroutine shows the sprites in turn, and its handle keeps a second one from starting.
 */
#include "ui/widgets/CImageFramesAnimator.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"

DESCRIBE(CImageFramesAnimator::SFrameTime)
    FIELDS(frameId, frameTime)
END

DESCRIBE(CImageFramesAnimator, Component)
    FIELDS(image, frames, frameInfo, frameDefaultTime, animateOnStart)
    ATTRIBUTES(NEEDED(image))
END

void CImageFramesAnimator::OnStart() {
    if (animateOnStart)
        StartAnimate();
}

void CImageFramesAnimator::OnEnable() {
    // OnStart decides about the first run. Each later enabling restarts the loop that OnDisable
    // stopped, even if animateOnStart is false.
    if (afterFirstStart)
        StartAnimate();
    afterFirstStart = true;
}

void CImageFramesAnimator::StartAnimate() {
    if (!running.IsRunning() && !frames.empty())
        running = StartRoutine(Animate());
}
void CImageFramesAnimator::StopAnimate() { StopRoutine(running); }

Routine CImageFramesAnimator::Animate() {
    // Three frames give 0, 1, 2, 0 and so on. StartAnimate refuses an empty list, which would
    // divide by zero here.
    for (size_t frame = 0;; frame = (frame + 1) % frames.size()) {
        image->SetSprite(frames[frame].Get());
        co_await Seconds(TimeOf(static_cast<int>(frame)));
    }
}

float CImageFramesAnimator::TimeOf(int frame) const {
    const SFrameTime* info = FindIn(frameInfo, frame, &SFrameTime::frameId);
    return info ? info->frameTime : frameDefaultTime;
}

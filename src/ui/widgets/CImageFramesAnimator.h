#pragma once
#include "platform/scene/Component.h"

class Image;
class Sprite;

// Plays an image's sprites in a loop, in game time.
class CImageFramesAnimator final : public Component {
    DESCRIBED(CImageFramesAnimator)

public:
    struct SFrameTime {
        DESCRIBED(SFrameTime)
        int frameId = 0;
        float frameTime = 0;
    };

    void StartAnimate(); // from the first frame
    void StopAnimate();

protected:
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { StopAnimate(); }

private:
    Routine Animate();
    float TimeOf(int frame) const;

    // authored
    Ref<Image> image;
    std::vector<Ref<Sprite>> frames;
    std::vector<SFrameTime> frameInfo; // frames with a duration other than frameDefaultTime
    float frameDefaultTime = 0;
    bool animateOnStart = true;

    RoutineHandle running;
    bool afterFirstStart = false;
};

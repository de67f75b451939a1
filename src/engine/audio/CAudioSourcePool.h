#pragma once
#include "engine/audio/CAudioSourceWrapper.h"

// A pool of sound sources. It grows if all are playing.
class CAudioSourcePool {
public:
    CAudioSourcePool(Transform* parent, int initialSize);
    CAudioSourceWrapper& GetSourceNotPlaying();
    const std::vector<Ref<CAudioSourceWrapper>>& Items() const { return items; }

private:
    CAudioSourceWrapper& Add();

    std::vector<Ref<CAudioSourceWrapper>> items; // in order of creation
    Ref<Transform> parentPoolHolder;
};

#pragma once
#include "platform/scene/Component.h"

class BuildContext;

// Adds lanes of safe zones to the band on its object, at content build time.
class CBossPatternLanes final : public Component {
    DESCRIBED(CBossPatternLanes)

public:
    void OnBuild(BuildContext& context);

private:
    // authored
    std::vector<float> lanes; // where each lane starts, from the middle of the room
    float depth = 14;         // length of the band
    float radius = 2.2f, apart = 1.6f;
    float bend = 0;      // how far a lane swings to the right before it returns
    float bendDepth = 6; // length over which it swings to the right
};

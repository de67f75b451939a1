#pragma once
#include "platform/scene/Component.h"

class BuildContext;

// Leads lanes of holes through the band on its object, while the content is built.
class CBossPatternLanes final : public Component {
    DESCRIBED(CBossPatternLanes)

public:
    void OnBuild(BuildContext& context);

private:
    // authored
    std::vector<float> lanes; // where each begins, from the middle of the hall
    float depth = 14;         // of the band
    float radius = 2.2f, apart = 1.6f;
    float bend = 0;      // how far a lane leads to the right, and then back again
    float bendDepth = 6; // over so much of its way
};

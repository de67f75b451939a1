#pragma once
#include <span>

// A key pose, by the hash of its name, and its weight. Poses are added as differences from the rest pose.
struct PoseWeight {
    int pose;
    float weight;
};

// A figure that is animated by key poses. Clips contain only the names of poses; the figure defines them. Poses are
// purely visual: game logic must not depend on them.
class PoseTarget {
public:
    virtual ~PoseTarget() = default;
    virtual void ApplyPoses(std::span<const PoseWeight> poses) = 0;
    virtual bool IsSeen() const { return true; }
};

#pragma once
#include <span>

// A key pose by the number of its name (Hash), and how much of it shows. Poses are differences from rest: they add up,
// and without any the figure rests.
struct PoseWeight {
    int pose;
    float weight;
};

// What the poses of clips move: a figure. Clips only name poses; the figure knows its joints. Poses are for the eye:
// nothing that decides the game may depend on them.
class PoseTarget {
public:
    virtual ~PoseTarget() = default;
    virtual void ApplyPoses(std::span<const PoseWeight> poses) = 0;
    virtual bool IsSeen() const { return true; }
};

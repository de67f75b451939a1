#pragma once
#include <memory>

// The minimum collision work of a fight, done directly by the collision library in a room of four walls and twenty
// boxes: a reference for measurements.
class PhysicsBaseline {
public:
    PhysicsBaseline();
    ~PhysicsBaseline();
    void Rays(int count, float length); // each with another origin and direction
    void Sweeps(int count);             // capsules that move one step
    // A full room: 300 projectiles and 40 enemies move.
    void Fight() {
        Rays(300, 0.3f);
        Sweeps(40);
    }

private:
    struct World;
    std::unique_ptr<World> world;
    int step = 0;
};

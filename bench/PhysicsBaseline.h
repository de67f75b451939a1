#pragma once
#include <memory>

// What no fight can do without, done by the collision library itself in a room of four walls and twenty boxes: the
// floor under every frame of the game.
class PhysicsBaseline {
public:
    PhysicsBaseline();
    ~PhysicsBaseline();
    void Rays(int count, float length); // each from another place, another way
    void Sweeps(int count);             // capsules that take a step
    // As in a full room: 300 shots fly on, and 40 enemies walk.
    void Fight() {
        Rays(300, 0.3f);
        Sweeps(40);
    }

private:
    struct World;
    std::unique_ptr<World> world;
    int step = 0;
};

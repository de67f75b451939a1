#pragma once
#include "engine/CExtendedBehaviour.h"

class CAgentEnemy;
class Light;
class Particles;
class Scenery;

// The second half of a boss's fight: he cries out, the floor of his hall sinks into the dark, and he burns in it. The
// light comes back when he falls. Only the floor grows dark: whatever hurts shines by itself, and is seen the better.
class CDarkHour final : public CExtendedBehaviour {
    DESCRIBED(CDarkHour)

public:
    static CDarkHour* Await(); // made before the fight, which has no time for it
    void Begin(CAgentEnemy& boss, Transform& hall);
    bool HasBegun() const { return GetObject().IsActive(); }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Cry();
    void Burn(bool on);

    // authored
    Ref<Light> blaze;
    Ref<Particles> embers;
    float depth = 0.5f;   // of the dark; 1 is night
    float seconds = 1.2f; // in which it falls, and lifts
    float beat = 1.1f;    // seconds from one flare to the next

    Ref<CAgentEnemy> boss;
    Ref<Scenery> ground;
    float strength = 0; // of the blaze
    float share = 0;    // of the dark that has fallen
    bool isOver = false;
};

#pragma once
#include "engine/CExtendedBehaviour.h"

class CAgentEnemy;
class Light;
class Particles;
class Scenery;

// The second half of a boss fight: the boss roars and glows, and the floor gets dark until it dies. Only the floor gets
// dark, because attacks shine and are easier to see then.
class CBossSecondPhase final : public CExtendedBehaviour {
    DESCRIBED(CBossSecondPhase)

public:
    static CBossSecondPhase* Create(); // created before the fight, to avoid a frame spike
    void Begin(CAgentEnemy& boss, Transform& room);
    bool HasBegun() const { return GetObject().IsActive(); }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Roar();
    void ShowGlow(bool on);

    // authored
    Ref<Light> blaze;
    Ref<Particles> embers;
    float depth = 0.5f;   // darkness of the floor; 1: black
    float seconds = 1.2f; // duration of the fade to dark, and of the one back
    float beat = 1.1f;    // seconds from one flare to the next

    Ref<CAgentEnemy> boss;
    Ref<Scenery> ground;
    float strength = 0; // of the boss's light
    float share = 0;    // progress of the fade, 0 to 1
    bool isOver = false;
};

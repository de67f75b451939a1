#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

class Line;

// A hunter's laser: all its way in one frame, through bodies and off walls, and then a line that fades.
class CProjectilePlayerLaser final : public CProjectileKinetic {
    DESCRIBED(CProjectilePlayerLaser)

public:
    void OnPoolInit() override;
    void OnReturnToPool() override;
    void InitWithDir(const SShot& shot) override;
    bool UpdateProjectile(float deltaTime, float time) override;

protected:
    void UpdateScale() override {}

private:
    void DoFire();
    void Fade(float strength);
    Line* GetRenderer();

    Ref<Line> line; // authored: what each piece of the way is copied from

    std::vector<Vec3> positions;
    std::vector<Ref<Line>> freeRenderers, usedRenderers;
    bool firstFrame = false; // it has passed
};

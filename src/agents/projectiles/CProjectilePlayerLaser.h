#pragma once
#include "agents/projectiles/CProjectileKinetic.h"

class Line;

// The hero's laser: flies its whole path in one frame, with piercing and bouncing, then fades.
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
    Vec3 VisibleStart(Vec3 from, Vec3 to) const;
    void Fade(float strength);
    Line* GetRenderer(); // takes a free one, or creates one, and shows it

    Ref<Line> line; // authored: template of each segment

    std::vector<Vec3> positions;
    std::vector<Ref<Line>> freeRenderers, usedRenderers;
    bool firstFrame = false; // true: the beam was fired
};

#pragma once
#include "platform/scene/Component.h"
#include <optional>
#include <vector>

// Shakes its object by the sum of all active impulses, each with its own strength and duration. Runs in real time, also
// while the game is paused.
class CCameraShakerBase : public Component {
    DESCRIBED(CCameraShakerBase)

public:
    struct SShakeImpulse {
        int Guid = 0;
        float duration = 0;
        double startTime = 0; // foreground time
        float shakeSpeed = 0;
        float magnitude = 0;
        float randomStart = 0;

        std::optional<Vec2> GetOffset(double currentTime) const; // none when it has ended
    };

    int Shake(float duration, float shakeSpeed, float magnitude); // returns the impulse's id
    void StopShaker(int guid);
    void StopAllShakes() { impulses.clear(); }
    Vec2 GetCurrentShakeForce();

protected:
    void OnCreate() override;
    void OnLateUpdate() override;

private:
    // authored
    bool shakeRotation = false;
    float rotationModificator = 100;
    Vec3 shakeAxsesModificator{1, 1, 1};
    Vec3 clamp{1, 1, 1};

    Vec2 SumUp();
    void Roll(float offset);

    std::vector<SShakeImpulse> impulses;
    Vec3 originalPosition;
    int lastGuid = 0;
};

#pragma once
#include "engine/scene/RangedFloat.h"
#include "platform/scene/Component.h"
#include <string_view>

class CFloatingTextControllerBase;
class Text;

// A short text that flies from a point of the world in a curve over the screen and fades out.
class CFloatingTextPartBase : public Component {
    DESCRIBED(CFloatingTextPartBase)

public:
    struct CAnimDataSetup {
        DESCRIBED(CAnimDataSetup)
        RangedFloat angle{-45, 45}; // degrees from straight up
        RangedFloat acceleration{-10, -8};
        RangedFloat animLenght{0.5f, 1};
        RangedFloat initialVelocityMod{1.8f, 3};
    };
    struct SAnimData {
        Vec3 velocity;
        float acceleration = 0;
        float animLenght = 0;
    };

    virtual int Id() const = 0;                                    // id of its template
    virtual void Init(CFloatingTextControllerBase& newController); // rolls its curve, which is kept for all uses
    void Invoke(std::string_view newText, Vec3 position);
    void Place();
    bool IsRunning() const;
    void SetActive(bool state);

    static Vec3 GetPosOnParabola(const SAnimData& data, float t);

private:
    // authored
    Curve alphaAnimCurve;
    Ref<Text> text;
    CAnimDataSetup animSetup;
    float rim = 0; // initial distance from the point

    CFloatingTextControllerBase* controller = nullptr;
    Vec3 targetPos;
    SAnimData currentAnimData;
    float startTime = 0; // level time, which stops while the game is paused
};

#pragma once
#include "engine/scene/RangedFloat.h"
#include "platform/scene/Component.h"
#include <string_view>

class CFloatingTextControllerBase;
class Text;

// A short text that leaves a point of the world, flies in a curve over the screen and fades.
class CFloatingTextPartBase : public Component {
    DESCRIBED(CFloatingTextPartBase)

public:
    struct CAnimDataSetup {
        DESCRIBED(CAnimDataSetup)
        RangedFloat angle{-45, 45}; // from straight up
        RangedFloat acceleration{-10, -8};
        RangedFloat animLenght{0.5f, 1};
        RangedFloat initialVelocityMod{1.8f, 3};
    };
    struct SAnimData {
        Vec3 velocity;
        float acceleration = 0;
        float animLenght = 0;
    };

    virtual int Id() const = 0;                                    // of its template
    virtual void Init(CFloatingTextControllerBase& newController); // draws its flight, once for all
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
    float rim = 0; // so far from the point it begins, on its way

    CFloatingTextControllerBase* controller = nullptr;
    Vec3 targetPos;
    SAnimData currentAnimData;
    float startTime = 0; // level time: it stands still under a menu
};

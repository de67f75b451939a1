#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// Stands where the camera of a view has to stand, and says how it looks from there.
class CMenuCameraSettings final : public CExtendedBehaviour {
    DESCRIBED(CMenuCameraSettings)

public:
    // authored
    float FOV = 30; // vertical, degrees
    LayerMask cullingMask = LayerMask::All();
    float NearClippingPlane = 0.3f;
    float FarClippingPlane = 300;
    float Depth = 0; // smaller ones draw first
    bool OcclusionCulling = true;
    Color background = Color::clear; // what fog fades into; its opacity is that of the picture's ground
};

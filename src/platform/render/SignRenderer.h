#pragma once
#include "platform/render/MeshRenderer.h"
#include <memory>

class Sprite;

// A sign on both faces of an upright plate; the middle of the plate is the place of its object.
class SignRenderer final : public MeshRenderer {
    DESCRIBED(SignRenderer)

public:
    void SetSign(Sprite* newSign);

protected:
    void OnCreate() override;

private:
    // authored
    Ref<Sprite> sign;
    float size = 1;
    float thickness = 0; // from face to face

    std::unique_ptr<Mesh> faces;
};

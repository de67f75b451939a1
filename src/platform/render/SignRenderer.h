#pragma once
#include "platform/render/MeshRenderer.h"
#include <memory>

class Sprite;

// A sprite on both sides of an upright plate. The object's position is the plate's centre.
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
    float thickness = 0; // distance between both sides

    std::unique_ptr<Mesh> faces;
};

#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/MeshModifier.h"

class Image;

// Passes the relative position in the image, from 0 to 1, to its material.
class CUiSecondUv final : public Component, public MeshModifier {
    DESCRIBED(CUiSecondUv)

public:
    void ChangeMesh(UiMesh& mesh) override;

protected:
    void OnCreate() override;

private:
    Ref<Image> image; // authored; none: the image on the same object
};

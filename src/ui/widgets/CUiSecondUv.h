#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/MeshModifier.h"

class Image;

// Tells the material of the image beside it where in the whole image a point lies, from 0 to 1.
class CUiSecondUv final : public Component, public MeshModifier {
    DESCRIBED(CUiSecondUv)

public:
    void ChangeMesh(UiMesh& mesh) override;

protected:
    void OnCreate() override;

private:
    Ref<Image> image; // authored; none: the one beside it
};

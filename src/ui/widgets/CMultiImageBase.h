#pragma once
#include "data/ids/Flags.h"
#include "platform/scene/Component.h"

class Image;
class Material;
class Sprite;

// An image that switches between several sprites, optionally with their own materials and tints.
class CMultiImageBase : public Component {
    DESCRIBED(CMultiImageBase)

public:
    INNER_ENUM(EDimensions, int32_t, None = 0, Width = 1, Height = 2, All = 3)

    void SetImage(int index);
    void SetVisible(bool state);
    void SetNativeSize();
    int Size() const { return static_cast<int>(sprites.size()); }

protected:
    void OnCreate() override;

private:
    Image* FindImage();
    bool Follows(EDimensions side) const { return Overlaps(setNativeDimensions, side); }

    // authored; materials and tints need one entry per sprite if they are switched
    std::vector<Ref<Sprite>> sprites;
    bool switchMaterials = false;
    std::vector<Ref<Material>> materials;
    bool switchTints = false;
    std::vector<Color> tints;
    bool setNativeSize = false;
    EDimensions setNativeDimensions = EDimensions::All;

    Ref<Image> image;
    bool visible = true;
    int activeIndex = 0;
};

#pragma once
#include "account/CLocalInfoItems.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CTweener;
class Image;
class Material;
class Slider;
class Text;

// How far a thing is on its way to the next level, the same in a cell, a slot and its sheet: the parts in words and as
// a bar, and an arrow that pulses as soon as it can be forged.
class CItemProgress final : public CExtendedBehaviour {
    DESCRIBED(CItemProgress)

public:
    void Show(const CLocalInfoItems::CLocalInfoItem& item);
    void SetPulsing(bool state); // for whoever is seen again

private:
    // authored
    Ref<Text> amountDisplay;
    Ref<Slider> progressBar;
    Ref<Image> fill;
    Ref<CTweener> upgradeArrow;
    Ref<SceneObject> greatest; // covers the bar once nothing more can come
    Color tooFew, enough;
    Ref<Material> scrollMaterial; // of a full bar
};

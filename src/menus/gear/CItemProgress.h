#pragma once
#include "account/CLocalInfoItems.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CTweener;
class Image;
class Material;
class Slider;
class Text;

// Progress of an item to its next level, in cells, slots and the detail menu: parts as text and as a bar, and an arrow
// that pulses when it can be upgraded.
class CItemProgress final : public CExtendedBehaviour {
    DESCRIBED(CItemProgress)

public:
    void Show(const CLocalInfoItems::CLocalInfoItem& item);
    void SetPulsing(bool state); // false while it can't be seen
    // Shows the parts for an item's next level in any such bar. Returns true if they suffice.
    static bool ShowParts(int parts, int needed, Text& label, Slider& bar, Image& fill, Material* fullMaterial);

private:
    // authored
    Ref<Text> amountDisplay;
    Ref<Slider> progressBar;
    Ref<Image> fill;
    Ref<CTweener> upgradeArrow;
    Ref<SceneObject> maxedOut; // covers the bar at the maximum level
    Color tooFew, enough;
    Ref<Material> scrollMaterial; // of a full bar
};

#pragma once
#include "data/ids/EItemId.h"
#include "engine/CExtendedBehaviour.h"

class Graphic;
class Text;

// The window in which a thing stands: frame, light and flag tell its rarity.
class CRarityLook final : public CExtendedBehaviour {
    DESCRIBED(CRarityLook)

public:
    void Set(EItemId item);

private:
    // authored
    std::vector<Ref<Graphic>> tinted;
    Ref<Text> rarityText;
};
